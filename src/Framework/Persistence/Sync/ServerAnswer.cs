using System.Text;
using System.Text.Json.Nodes;
using Engine;

namespace Zelvora.Persistence;

/// <summary>Writes what a server's answer brings into the store, and remembers what it wrote.</summary>
internal sealed class ServerAnswer(IGameDB gameDB, JsonObject answer)
{
    public HashSet<string> Configs { get; } = [];

    public HashSet<string> SharedTables { get; } = [];

    public HashSet<string> States { get; } = [];

    /// <summary>None when the answer lacks the member.</summary>
    public string? Text(string member) => answer[member]?.ToString();

    /// <summary>Keeps the members of these names for later requests.</summary>
    public void Remember(params ReadOnlySpan<string> members)
    {
        foreach (var member in members)
            if (Text(member) is { } value) gameDB.SaveSyncInfo(member, value);
    }

    public void StoreConfigs()
    {
        foreach (var (table, items) in Members("gameData"))
            foreach (var item in items?.AsArray() ?? [])
                if (item?["id"] is { } id && gameDB.SaveConfig(table, id.ToString(), Json(Unpack(item)))) Configs.Add(table);
    }

    public void StoreShared(string member)
    {
        foreach (var (table, items) in Members(member))
            foreach (var item in items?.AsArray() ?? [])
                if (item?["id"] is { } id && gameDB.SaveSharedState(table, id.ToString(), Json(item))) SharedTables.Add(table);
    }

    /// <summary>An empty record leaves the stored one alone.</summary>
    public void StoreStates()
    {
        foreach (var (state, item) in Members("playerData"))
            if (item is not null && Json(Unpack(item)) is not "{}" and var text && gameDB.SyncState(state, text)) States.Add(state);
    }

    private JsonObject Members(string member) => answer[member] as JsonObject ?? [];

    private static string Json(JsonNode node) => node.ToJsonString(JsonMapper.Options);

    /// <summary>Records may come packed: at most three members, of which "data" holds the real one in Base64.</summary>
    private static JsonNode Unpack(JsonNode item) =>
        item is JsonObject { Count: <= 3 } packed && packed["data"] is { } data
            ? JsonNode.Parse(Encoding.UTF8.GetString(Convert.FromBase64String(data.ToString()))) ?? item
            : item;
}
