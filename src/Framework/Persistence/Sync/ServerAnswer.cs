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
        {
            if (Text(member) is not { } value) continue;
            Log.Info($"ModelSync: Got {member}:{(member == "token" ? "***" : value)}");
            gameDB.SaveSyncInfo(member, value);
        }
    }

    public void StoreConfigs() => StoreItems(Members("gameData"), (table, id, item) =>
    {
        if (gameDB.SaveConfig(table, id, Json(PostReceive(item)))) Configs.Add(table);
    });

    /// <summary>A table without a list ends the answer.</summary>
    public void HandleSharedStateResponse(string member) => StoreItems(Members(member).TakeWhile(static table => table.Value is not null), (table, id, item) =>
    {
        if (gameDB.SaveSharedState(table, id, Json(item))) SharedTables.Add(table);
    });

    /// <summary>An empty record leaves the stored one alone.</summary>
    public void StoreStates()
    {
        foreach (var (state, item) in Members("playerData"))
            Store(state, item, record =>
            {
                if (Json(PostReceive(record)) is not "{}" and var text && gameDB.SyncState(state, text)) States.Add(state);
            });
    }

    private static void StoreItems(IEnumerable<KeyValuePair<string, JsonNode?>> tables, Action<string, string, JsonObject> store)
    {
        foreach (var (table, items) in tables)
        {
            Log.Info($"ModelSync: Got updates for: {table}");
            foreach (var item in items as JsonArray ?? [])
                Store(table, item, record =>
                {
                    if (record["id"] is { } id) store(table, id.ToString(), record);
                });
        }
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

    /// <summary>The real record of a packed one.</summary>
    private static JsonNode PostReceive(JsonObject item) =>
        IsBlobData(item) ? JsonNode.Parse(ModelSyncService.Base64Decode(item["data"]!.ToString())) ?? item : item;

    /// <summary>Packed: at most three members, of which "data" holds the real record in Base64.</summary>
    private static bool IsBlobData(JsonObject item) => item.Count <= 3 && item["data"] is not null;
}
