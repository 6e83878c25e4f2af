/*
 * Registers the platform side: social services, ads, notifications and analytics. MainContext
 * calls the groups that take main while it is being built; GameContext calls BindGame for itself.
 * Share and CrossContextBinder make a binding visible to both contexts, while InjectionBinder
 * keeps it to the context passed in. Signals come before the commands bound to them in each group
 * except BindAnalytics, whose currency signals are shared earlier by EconomyBindings.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>What the platform tells and offers both contexts, in the groups that the main context calls.</summary>
internal static class PlatformBindings
{
    public static void BindSocialService(Context main)
    {
        main.Share<SocialServiceAuthenticateSignal>();
        main.Share<SocialSyncStartedSignal>();
        main.Share<SocialSyncCompletedSignal>();
        main.Share<RequestShowAchievementsSignal>();
        main.Share<RequestShowLeaderboardSignal>();
        main.Share<ReportSocialProgressSignal>();
        main.Share<RelationshipsScoresUpdateSignal>();
        main.Share<RelationshipsUpdateSignal>();
        // InitCommand injects this class to have it made during the start.
        main.Share<SocialServiceEvents>();
        main.CommandBinder.Bind<SocialServiceAuthenticateSignal>().To<SocialServiceAuthenticateCommand>();
        main.CommandBinder.Bind<RequestShowAchievementsSignal>().To<ShowAchievementsCommand>();
        main.CommandBinder.Bind<RequestShowLeaderboardSignal>().To<ShowLeaderboardButtonCommand>();
        main.CommandBinder.Bind<RelationshipsUpdateSignal>().To<HandleRelationshipsUpdateCommand>();
    }

    public static void BindSocialNetworkService(Context main)
    {
        main.Share<SocialNetworkInitSignal>();
        main.Share<SocialNetworkLoginCompletedSignal>();
        main.Share<SocialNetworkPhotoSignal>();
        main.Share<SocialNetworkAppRequestSignal>();
        main.Share<SocialNetworkUserNameReadySignal>();
        main.Share<SocialNetworkServerVerificationCompleteSignal>();
        main.Share<SocialImageReadySignal>();
        main.Share<SocialProgressUpdatedSignal>();
        // Unlike the signals above, this one isn't shared across contexts. Its command below hangs
        // on the main context's single instance.
        main.InjectionBinder.Bind<SocialNetworkUserEmailReadySignal>().ToSingleton();
        main.CommandBinder.Bind<SocialNetworkInitSignal>().To<OnSocialNetworkInitCommand>();
        main.CommandBinder.Bind<SocialNetworkLoginCompletedSignal>().To<SocialNetworkAuthenticateCommand>();
        main.CommandBinder.Bind<SocialNetworkUserEmailReadySignal>().To<SocialNetworkUserEmailReadyCommand>();
        main.CommandBinder.Bind<SocialNetworkAppRequestSignal>().To<SocialNetworkAppRequestResultCommand>();
        main.CommandBinder.Bind<SocialNetworkServerVerificationCompleteSignal>().To<HandleSocialServerVerificationCompleteCommand>();
    }

    public static void BindServices(Context main)
    {
        main.Share<NotificationClickedSignal>();
        main.Share<NotificationsReceivedSignal>();
        // Bound under the interface alone, so callers have to inject IAndroidPermissionWrapper to
        // get the shared wrapper.
        main.CrossContextBinder.Bind<IAndroidPermissionWrapper>().To<PublishingAndroidPermissionsWrapper>().ToSingleton();
        main.Share<RateUsStateModel>();
    }

    public static void BindPublishingInterface(Context main)
    {
        main.Share<PublishingSessionStartSignal>();
        main.Share<PublishingRestartAppSignal>();
        main.Share<RequestAppShelfSignal>();
        main.Share<RewardedAdReadySignal>();
        main.Share<RewardedAdWillShowSignal>();
        main.Share<RewardedAdClosedSignal>();
        main.Share<RequestRewardedAdsSignal>();
        main.Share<RewardedAdResultSignal>();
        main.Share<BannerAdsShownSignal>();
        main.Share<BannerAdsHiddenSignal>();
        main.Share<BannerAdsClosedSignal>();
        main.Share<BannerAdsWillDisplaySignal>();
        main.Share<RequestBannersSignal>();
        main.Share<RequestInterstitialSignal>();
        main.Share<InterstitialShownSignal>();
        main.Share<InterstitialDoneSignal>();
        main.Share<LocationLoadedSignal>();
        main.Share<LocationShownSignal>();
        main.Share<LocationClosedSignal>();
        // Neither shared nor a singleton: each injection in the main context gets a new provider,
        // so nothing stored in one carries over to the next.
        main.InjectionBinder.Bind<IAudience>().To<PublishingAudienceProvider>();
        // ShowSessionStartCommand also hangs on FirstSceneLoadedSignal in MainContext. There it
        // runs once, here at every dispatch of this instance. GameContext rebinds the signal, so a
        // dispatch through its instance doesn't run this.
        main.CommandBinder.Bind<PublishingSessionStartSignal>().To<ShowSessionStartCommand>();
        main.CommandBinder.Bind<RequestAppShelfSignal>().To<ShowAppShelfCommand>();
        main.CommandBinder.Bind<RequestRewardedAdsSignal>().To<ShowRewardedAdsCommand>();
        // Request and result have a command each: the outcome comes back as a signal of its own
        // and not as an answer to the request.
        main.CommandBinder.Bind<RewardedAdResultSignal>().To<RewardedAdResultHandlerCommand>();
        main.CommandBinder.Bind<RequestBannersSignal>().To<ShowBannersCommand>();
        main.CommandBinder.Bind<RequestInterstitialSignal>().To<ShowInterstitialCommand>();
    }

    /// <summary>
    /// One SocialSync under interface and class, so both ways of asking reach the same object.
    /// </summary>
    public static void BindModelSync(Context main) =>
        main.CrossContextBinder.Bind(null, typeof(ISocialSync), typeof(SocialSync)).To<SocialSync>().ToSingleton();

    public static void BindConfigsModels(Context main)
    {
        main.Share<AchievementsConfigModel>();
        main.Share<LeaderboardConfigModel>();
    }

    public static void BindStateModels(Context main)
    {
        // What others read through IPlayerProfile is the social state itself and not a copy, since
        // both types share one singleton.
        main.CrossContextBinder.Bind(null, typeof(SocialStateModel), typeof(IPlayerProfile)).To<SocialStateModel>().ToSingleton();
        main.Share<RelationshipStateModel>();
        main.Share<RelationshipScoreStateModel>();
    }

    public static void BindAnalytics(Context main)
    {
        main.Share<AnalyticsService>();
        main.CrossContextBinder.Bind<ISdkAnalyticsProvider>().To<SdkAnalyticsProvider>().ToSingleton();
        // Both signals come from EconomyBindings.BindModelEvents, which MainContext runs earlier
        // through BindModels. Moving this group ahead of it would bind commands to signals that
        // aren't shared yet.
        main.CommandBinder.Bind<CurrencyIncreasingSignal>().To<CurrencyIncreasingCommand>();
        main.CommandBinder.Bind<CurrencyDecreasingSignal>().To<CurrencyDecreasingCommand>();
    }

    /// <summary>A new one each time, for whichever context asks the location manager first.</summary>
    public static void BindPopupHandle(Context main) => main.CrossContextBinder.Bind<IPopupHandle>().To<PopupHandle>();

    /// <summary>What the game's context has beyond the main one.</summary>
    public static void BindGame(Context game)
    {
        // Goes on the game context's own binder, so the main context's classes don't get it from
        // here.
        game.InjectionBinder.Wire<ISocialService, SocialService>();
        // The game's own, beside that of the framework.
        game.InjectionBinder.Wire<IAnalyticsService, AnalyticsService>();
        game.InjectionBinder.Wire<IRateUsService, RateUsService>();
    }
}
