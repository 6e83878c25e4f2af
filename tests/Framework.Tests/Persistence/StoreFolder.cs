/*
 * Gives a test its own temporary folder with two sides: "packaged", where Ship builds a release's
 * database from small JSON sources, and "data", where GameDB keeps the save and its backups. The
 * constructor ships a first version, and a later call of Ship puts another release in its place
 * for the next Open. Look opens a store and ends it again, while whoever calls Open must call
 * Terminate. Dispose deletes the whole folder, so stores should be ended before it.
 */
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>A player's folder and a game's shipped database of a chosen version.</summary>
internal sealed class StoreFolder : IDisposable
{
    /// <summary>With a name that must not be taken for settings.</summary>
    private readonly string _root = Directory.CreateTempSubdirectory("store;Mode=Memory;-").FullName;

    public StoreFolder(int version = 1) => Ship(version);

    public string Data => Path.Combine(_root, "data");

    public string Packaged => Path.Combine(_root, "packaged");

    /// <summary>
    /// GameDB gets only Data and Packaged, so this path and Backups repeat its own layout and must
    /// change with it.
    /// </summary>
    public string Live => Path.Combine(Data, "DB", "game.db");

    public string Backups => Path.Combine(Data, "DB", "Backups");

    /// <param name="version">Of the release.</param>
    /// <param name="parameter">The value of "x".</param>
    /// <param name="events">The table's text.</param>
    /// <param name="parameters">More general ones, each after a comma.</param>
    public void Ship(int version, string parameter = "1", string events = "[]", string parameters = "")
    {
        var sources = Directory.CreateDirectory(Path.Combine(_root, "sources")).FullName;
        File.WriteAllText(Path.Combine(sources, "tables.json"), $$"""{"version": {{version}}, "configurations": ["general_parameter", "text", "event"], "shared": ["event", "relationship", "relationship_score", "request"]}""");
        File.WriteAllText(Path.Combine(sources, "state.json"), """{"settingsState": {}, "first": {}, "second": {}}""");
        File.WriteAllText(Path.Combine(sources, "sync_info.json"), """{"token": "", "lastStateUpdate": "", "lastConfigUpdate": "", "lastSharedStateUpdate": "", "createdDate": "", "maxProgress": "0"}""");
        // The version stands here as well as in tables.json, from the same argument, so the two
        // agree.
        File.WriteAllText(Path.Combine(sources, "general_parameter_config.json"),
            $$"""[{"id": "version", "type": "int", "value": "{{version}}"}, {"id": "x", "type": "float", "value": "{{parameter}}"}{{parameters}}]""");
        File.WriteAllText(Path.Combine(sources, "event_config.json"), events);
        ShippedDatabase.Make(sources, Path.Combine(Packaged, "DB", "game.db"));
    }

    public GameDB Open()
    {
        var store = new GameDB(Data, Packaged);
        store.InitDB();
        return store;
    }

    /// <summary>What one run of the game finds.</summary>
    public T Look<T>(Func<GameDB, T> look)
    {
        var store = Open();
        try
        {
            return look(store);
        }
        finally
        {
            // Runs even when look throws, so a failed assertion leaves no store open on the
            // folder.
            store.Terminate();
        }
    }

    public string Backup(int number) => Path.Combine(Backups, $"game-{number:000000}.db");

    public bool BackUp(GameDB store, int number)
    {
        store.BackUp();
        // The file may appear only after BackUp has returned, hence the wait of up to five
        // seconds. The number must be that of the new copy, such as 3 for game-000003.db; an older
        // file of that name would end the wait at once.
        return SpinWait.SpinUntil(() => File.Exists(Backup(number)), 5000);
    }

    public static (int First, int Second) Values(GameDB store) => (store.LoadState<First>()!.value, store.LoadState<Second>()!.value);

    /// <summary>
    /// If the first update is refused, the second is not tried.
    /// </summary>
    public static bool SaveBoth(GameDB store, int value) =>
        store.UpdateState("first", $$"""{"value": {{value}}}""") && store.UpdateState("second", $$"""{"value": {{value}}}""");

    public void Progress(int value) => Assert.True(Look(store => store.UpdateState("first", $$"""{"value": {{value}}}""")));

    public void Dispose() => Directory.Delete(_root, recursive: true);
}
