/*
 * Fills the main context's binders with the economy's signals, models and services. MainContext
 * calls the groups one by one while it is being built, and their order matters where a group hangs
 * commands on signals. Within a group a signal is shared before a command is bound to it, so that
 * the command joins the instance both contexts see. The class keeps no state of its own; the
 * bindings live in the context passed in.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Currencies, goods, gifts, matches, events and teams, in the groups that the main context calls.</summary>
internal static class EconomyBindings
{
    public static void BindMatch(Context main)
    {
        main.Share<MatchEndSignal>();
        main.Share<MatchRestoreSignal>();
        main.Share<MatchStartSignal>();
        main.Share<MatchStateModel>();
        main.Share<RequestMatchStartSignal>();
        main.Share<RequestMultiplayerMatchSignal>();
        main.Share<RequestMultiplayerQuickMatchSignal>();
        main.Share<RequestMultiplayerInviteSignal>();
        main.Share<RequestMultiplayerWaitingRoomSignal>();
    }

    public static void BindRewardService(Context main)
    {
        main.Share<RewardConfigModel>();
        main.Share<RewardItemConfigModel>();
        main.Share<RewardStateModel>();
        main.Share<RewardService>();
    }

    public static void BindMysteryBox(Context main)
    {
        main.Share<OpenMysteryBoxSignal>();
        main.Share<MysteryBoxOpenedSignal>();
        main.Share<DoubleUpMysteryBoxSignal>();
        // Commands are bound to the two request signals alone; this group has none for
        // MysteryBoxOpenedSignal.
        main.CommandBinder.Bind<OpenMysteryBoxSignal>().To<CollectMysteryBoxCommand>();
        main.CommandBinder.Bind<DoubleUpMysteryBoxSignal>().To<DoubleUpMysteryBoxCommand>();
    }

    public static void BindServices(Context main)
    {
        main.Share<RequestReceivedSignal>();
        main.CommandBinder.Bind<RequestReceivedSignal>().To<OnRequestReceivedCommand>();
        main.Share<RequestsManager>();
        main.Share<RegionalService>();
    }

    public static void BindStore(Context main)
    {
        main.Share<RewardItemBoughtSignal>();
        // Both types lead to one StoreManager. Two separate singleton bindings would give callers
        // of the interface and callers of the class different objects, each with its own state.
        main.CrossContextBinder.Bind(null, typeof(IStoreManager), typeof(StoreManager)).To<StoreManager>().ToSingleton();
    }

    /// <summary>
    /// The currency increasing and decreasing signals have to be shared before
    /// PlatformBindings.BindAnalytics runs, which binds commands to them. BindModels therefore
    /// comes ahead of it in MainContext.StartContext.
    /// </summary>
    public static void BindModelEvents(Context main)
    {
        main.Share<UpdateItemsSignal>();
        main.Share<UpdateCurrencySignal>();
        main.Share<InsufficientCurrencySignal>();
        main.Share<CurrencyIncreasingSignal>();
        main.Share<CurrencyDecreasingSignal>();
        main.Share<RankUpSignal>();
        main.Share<TopScoreSignal>();
        main.Share<RestrictionsNotMetSignal>();
        main.Share<FirstWinInLevelSignal>();
        main.Share<MatchScoreUpdatedSignal>();
    }

    public static void BindConfigsModels(Context main)
    {
        main.Share<ItemConfigModel>();
        main.Share<ItemGroupConfigModel>();
        main.Share<RankConfigModel>();
        main.Share<EventConfigModel>();
    }

    public static void BindStateModels(Context main)
    {
        main.Share<CurrencyStateModel>();
        main.Share<InventoryStateModel>();
        main.Share<ProgressStateModel>();
        main.Share<LevelStateModel>();
        main.Share<RequestStateModel>();
        // One model under two types, so that what is read through IEventScores belongs to the same
        // EventStateModel.
        main.CrossContextBinder.Bind(null, typeof(EventStateModel), typeof(IEventScores)).To<EventStateModel>().ToSingleton();
    }

    public static void BindRestrictions(Context main) => main.Share<RestrictionVerifier>();

    public static void BindExamples(Context main)
    {
        main.Share<ExampleRequestOpenShopSignal>();
        main.CommandBinder.Bind<ExampleRequestOpenShopSignal>().To<ExampleShopButtonCommand>();
    }

    public static void BindEnergySystem(Context main)
    {
        main.Share<EnergyChargeCompleteSignal>();
        main.Share<EnergyConsumedCompleteSignal>();
        main.Share<EnergySystemService>();
        main.Share<EnergyStateModel>();
    }

    public static void BindEventSystem(Context main)
    {
        main.Share<EventEndedSignal>();
        main.Share<EventConcludedSignal>();
        main.Share<EventSystemService>();
    }

    public static void BindTeams(Context main)
    {
        main.Share<TeamScoreUpdatedSignal>();
        main.Share<TeamStateUpdatedSignal>();
        main.CrossContextBinder.Bind<ITeamSyncService>().To<TeamSyncService>().ToSingleton();
        // Has neither a target nor ToSingleton, unlike the service above: as with the test classes
        // in MainContext, each use gets a new handler.
        main.CrossContextBinder.Bind<TeamSyncConnectionHandler>();
        main.Share<TeamStateModel>();
        main.Share<RankChangedSignal>();
    }

    /// <summary>Last, when everything that can be collected is bound.</summary>
    public static void BindCollecting(Context main)
    {
        // Shared first, so that the command hangs on the instance both contexts get.
        main.Share<CollectGameElementsSignal>();
        main.CommandBinder.Bind<CollectGameElementsSignal>().To<CollectGameElementsCommand>();
    }
}
