using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Zelvora.Persistence;

/// <summary>Writes what a server's answer brings into the store, and remembers what it wrote. A record that can't be read is skipped.</summary>
internal sealed class ServerAnswer(IGameDB gameDB, JsonObject answer)
{
    public HashSet<string> Configs { get; } = [];

    public HashSet<string> SharedTables { get; } = [];

    public HashSet<string> States { get; } = [];

    /// <summary>None when the answer lacks the member.</summary>
    public string? Text(string member) => answer[member]?.ToString();

    /// <summary>
    /// Keeps the members of these names for later requests. They tell the server what it needn't send again, so they come after the records.
    /// </summary>
    public void Remember(params ReadOnlySpan<string> members)
    {
        foreach (var member in members)
            if (Text(member) is { } value) gameDB.SaveSyncInfo(member, value);
    }

    public void StoreConfigs() => StoreItems("gameData", (table, id, item) =>
    {
        if (gameDB.SaveConfig(table, id, Json(Unpack(item)))) Configs.Add(table);
    });

    public void StoreShared(string member) => StoreItems(member, (table, id, item) =>
    {
        if (gameDB.SaveSharedState(table, id, Json(item))) SharedTables.Add(table);
    });

    /// <summary>An empty record leaves the stored one alone.</summary>
    public void StoreStates()
    {
        foreach (var (state, item) in Members("playerData"))
            Store(state, item, record =>
            {
                if (Json(Unpack(record)) is not "{}" and var text && gameDB.SyncState(state, text)) States.Add(state);
            });
    }

    private void StoreItems(string member, Action<string, string, JsonObject> store)
    {
        foreach (var (table, items) in Members(member))
            foreach (var item in items as JsonArray ?? [])
                Store(table, item, record =>
                {
                    if (record["id"] is { } id) store(table, id.ToString(), record);
                });
    }

    private static void Store(string place, JsonNode? record, Action<JsonObject> store)
    {
        try
        {
            if (record is JsonObject item) store(item);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException)
        {
            Log.Error($"ModelSync: skipped a record of {place} that can't be read: {e.Message}");
        }
    }

    private JsonObject Members(string member) => answer[member] as JsonObject ?? [];

    private static string Json(JsonNode node) => node.ToJsonString(JsonMapper.Options);

    /// <summary>Records may come packed: at most three members, of which "data" holds the real one in Base64.</summary>
    private static JsonNode Unpack(JsonObject item) => item.Count <= 3 && item["data"] is { } data
        ? JsonNode.Parse(Encoding.UTF8.GetString(Convert.FromBase64String(data.ToString()))) ?? item
        : item;
}
