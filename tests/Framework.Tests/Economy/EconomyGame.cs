/*
 * Sets up a working economy in a folder that the test chooses, so that tests can buy, earn and
 * collect against a real store on disk. The constructor ships the content tables if the folder has
 * none yet, opens and initialises the store, and then binds models, signals and services into one
 * context. Tests take what they need from that context through Get, and Reports stands in it for
 * both the sync service and the analytics. Dispose terminates the store, which comes before a
 * second instance in the same folder when a test plays a restart.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Tests;

/// <summary>The economy over a store of its own, without the rest of the application. What is made anew in the same folder is a restart.</summary>
internal sealed class EconomyGame : IDisposable
{
    /// <summary>
    /// Each row is a case for the shop: shoes list two costs in one currency, ring has a second way
    /// to pay, gift has no price, mixed asks for another cost type and negative has a cost below
    /// zero. The row price is no goods but sets what a group costs. Veil stands first although its
    /// index is 2, so the order in the file is not the order of the indexes.
    /// </summary>
    private const string Items = """
        [
          {"id": "veil", "index": 2, "category": "soft", "costs": [{"type": 0, "key": "soft", "value": 30}]},
          {"id": "shoes", "category": "soft", "costs": [{"type": 0, "key": "soft", "value": 10}, {"type": 0, "key": "soft", "value": 10}]},
          {"id": "arch", "costs": [{"type": 0, "key": "soft", "value": 10}], "restrictions": [{"type": 1, "key": "veil", "value": 1}, {"type": 2, "key": "rank", "value": 1}]},
          {"id": "ring", "costs": [{"type": 0, "key": "soft", "value": 10}], "alternativeCosts": [{"type": 0, "key": "hard", "value": 1}]},
          {"id": "rose", "quantity": 3, "alternativeCosts": [{"type": 0, "key": "hard", "value": 1}]},
          {"id": "gift"},
          {"id": "mixed", "costs": [{"type": 1, "key": "soft", "value": 1}]},
          {"id": "negative", "costs": [{"type": 0, "key": "soft", "value": -5}]},
          {"id": "purse", "quantity": 50, "itemType": 1, "itemTypeKey": "hard", "costs": [{"type": 0, "key": "soft", "value": 20}]},
          {"id": "box", "itemType": 2, "itemTypeKey": "surprise", "costs": [{"type": 0, "key": "soft", "value": 20}]},
          {"id": "price", "itemType": 3, "costs": [{"type": 0, "key": "soft", "value": 35}]},
          {"id": "desk_1", "costs": [{"type": 0, "key": "soft", "value": 5}]},
          {"id": "desk_2", "costs": [{"type": 0, "key": "soft", "value": 6}]}
        ]
        """;

    /// <summary>
    /// Party shows how a group is priced: veil and purse would cost 30 + 20 on their own, but the
    /// pack is sold for the 35 of its price row. Torn names a ghost that Items does not have, and
    /// empty and nothing list no items at all.
    /// </summary>
    private const string Groups = """
        [
          {"id": "party", "items": ["price", "veil", "purse", "gift"]},
          {"id": "one", "items": ["veil"]},
          {"id": "unpriced", "items": ["veil", "ring"]},
          {"id": "torn", "items": ["price", "veil", "ghost"]},
          {"id": "empty", "items": []},
          {"id": "desk", "type": 1, "items": ["desk_1", "desk_2"]},
          {"id": "nothing", "type": 1, "items": []}
        ]
        """;

    /// <summary>
    /// The rows are out of order: by xp they run a (0), b (100), c (250), and a leaves out its
    /// index.
    /// </summary>
    private const string Ranks = """[{"id": "c", "index": 2, "xp": 250}, {"id": "a", "xp": 0}, {"id": "b", "index": 1, "xp": 100}]""";

    private readonly GameDB _store;

    /// <summary>
    /// Content is shipped just when the packaged folder is missing, so a version that Ship put
    /// there before a restart is kept. The store has to exist before Bind, which hands it to the
    /// context as a ready value.
    /// </summary>
    public EconomyGame(string folder)
    {
        var packaged = Path.Combine(folder, "packaged");
        if (!Directory.Exists(packaged)) Ship(folder);
        _store = new GameDB(Path.Combine(folder, "data"), packaged);
        _store.InitDB();
        Bind();
    }

    public Context Main { get; } = new();

    /// <summary>What the server would have heard.</summary>
    public Reports Sent { get; } = new();

    public T Get<T>() => Main.InjectionBinder.GetInstance<T>();

    /// <summary>
    /// Energy is held as a currency too, so EnergyTests sets its balance through this same call.
    /// </summary>
    public void Earn(string currency, int amount) => Get<CurrencyStateModel>().IncreaseCurrency(new GameElementData(GameElementType.Currency, currency, amount));

    public bool Flush() => _store.Flush();

    public void Dispose() => _store.Terminate();

    /// <summary>
    /// Calling it again for the same folder overwrites the sources and makes the database from them
    /// anew, which is how Restart brings in a new version.
    /// </summary>
    public static void Ship(string folder, int version = 1)
    {
        var sources = Directory.CreateDirectory(Path.Combine(folder, "sources")).FullName;
        // A name under "configurations" belongs to a source with "_config.json" after it: item,
        // item_group and rank are written here, the other three by GiftTables. With two dollar
        // signs, single braces stay JSON and double ones insert the version.
        File.WriteAllText(Path.Combine(sources, "tables.json"), $$"""{"version": {{version}}, "configurations": ["item", "item_group", "rank", "reward", "reward_item", "general_parameter"], "shared": ["level"]}""");
        File.WriteAllText(Path.Combine(sources, "item_config.json"), Items);
        File.WriteAllText(Path.Combine(sources, "item_group_config.json"), Groups);
        File.WriteAllText(Path.Combine(sources, "rank_config.json"), Ranks);
        GiftTables.Write(sources);
        // This has to come last, since the database is made from the sources written above. The
        // path lies under the packaged folder that the constructor looks for.
        ShippedDatabase.Make(sources, Path.Combine(folder, "packaged", "DB", "game.db"));
    }

    private void Bind()
    {
        Main.CrossContextBinder.Bind<IGameDB>().ToValue(_store);
        Main.CrossContextBinder.Bind<ISyncService>().ToValue(Sent);
        // One object answers for both interfaces, so All keeps syncs and level reports in a single
        // list, in the order in which they came.
        Main.CrossContextBinder.Bind<ISdkAnalyticsProvider>().ToValue(Sent);
        Main.Share<RecordChanges>();
        Main.Share<SyncStatesSignal>();
        Main.Share<SyncConfigsSignal>();
        Main.Share<SyncSharedStateSignal>();
        Main.Share<SocialImageReadySignal>();
        Main.Share<SocialProgressUpdatedSignal>();
        Main.Share<SocialStateModel>();
        Main.Share<AnalyticsService>();
        EconomyBindings.BindMatch(Main);
        EconomyBindings.BindStore(Main);
        EconomyBindings.BindModelEvents(Main);
        EconomyBindings.BindConfigsModels(Main);
        EconomyBindings.BindStateModels(Main);
        EconomyBindings.BindRestrictions(Main);
        EconomyBindings.BindRewardService(Main);
        EconomyBindings.BindMysteryBox(Main);
        EconomyBindings.BindEnergySystem(Main);
        Main.Share<GeneralParameterConfigModel>();
        Main.Share<GamePausedSignal>();
        Main.Share<GameQuitSignal>();
        Main.CrossContextBinder.Bind<IRoutineRunner>().ToValue(new SceneObject("Runner").Add<Runner>());
        Main.Share<ServerTime>();
        EconomyBindings.BindCollecting(Main);
    }

    private sealed class Runner : Component, IRoutineRunner
    {
        /// <summary>
        /// The explicit member can be reached only through the interface, so the call on the right
        /// finds the method inherited from Component and does not call itself.
        /// </summary>
        RoutineHandle IRoutineRunner.StartRoutine(IEnumerator routine) => StartRoutine(routine);
    }

    /// <summary>
    /// SyncData and LevelReport leave an entry in All; the other reports are dropped without a
    /// trace.
    /// </summary>
    public sealed class Reports : ISyncService, ISdkAnalyticsProvider
    {
        public List<string> All { get; } = [];

        public int GetMaxProgress() => 0;

        public void ReportMaxProgress(int maxProgress) { }

        public void SyncData() => All.Add("data");

        public void GetServerTime() { }

        /// <summary>
        /// Flags that are false add nothing: level "1", won, not the first time, first win, score
        /// 30 gives "level 1 won first win 30".
        /// </summary>
        public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) =>
            All.Add($"level {levelConfigId}{(won ? " won" : "")}{(firstTime ? " first time" : "")}{(firstWin ? " first win" : "")} {score}");

        public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType) { }

        public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) { }

        public void CustomReport(string endPoint, string data) { }
    }
}
