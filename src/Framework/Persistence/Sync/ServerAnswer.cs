using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>Turns a server's answer into stored records, and remembers what it wrote. A record that can't be read is skipped.</summary>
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

    public void StoreConfigs() => StoreItems("config", Members("gameData"), PostReceive, gameDB.SaveConfig, Configs);

    /// <summary>A table without a list ends the answer.</summary>
    public void HandleSharedStateResponse(string member) =>
        StoreItems("sharedItem", Members(member).TakeWhile(static table => table.Value is not null), static item => item, gameDB.SaveSharedState, SharedTables);

    /// <summary>An empty record leaves the stored one alone.</summary>
    public void StoreStates()
    {
        foreach (var (state, item) in Members("playerData"))
            Store(state, item, record =>
            {
                if (Json(PostReceive(record)) is not "{}" and var text && gameDB.SyncState(state, text)) States.Add(state);
            });
    }

    /// <param name="kind">For the log.</param>
    /// <param name="tables">Their rows by name.</param>
    /// <param name="unpack">Gives the record of a row.</param>
    /// <param name="save">Takes table, id and text.</param>
    /// <param name="changed">Gets the names of those that changed.</param>
    private static void StoreItems(string kind, IEnumerable<KeyValuePair<string, JsonNode?>> tables,
        Func<JsonObject, JsonNode> unpack, Func<string, string, string, bool> save, HashSet<string> changed)
    {
        foreach (var (table, items) in tables)
        {
            Log.Info($"ModelSync: Got {kind} updates for {kind}: {table}");
            foreach (var item in items as JsonArray ?? [])
                Store(table, item, record =>
                {
                    if (record["id"]?.ToString() is not { } id) return;
                    var data = Json(unpack(record));
                    Log.Info($"ModelSync: Saving {kind}: table={table} id={id} data={ConnectionHandler.WithoutSecrets(data.SSubstring(200))}");
                    if (save(table, id, data)) changed.Add(table);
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
