/*
 * Shares the platform's signals and the analytics service through the main context, split into one
 * static method per group. BindPublishingInterface and BindAnalytics do the sharing; the other
 * groups have empty bodies, so calling them changes nothing.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>What the platform tells and offers both contexts, in the groups that the main context calls.</summary>
internal static class PlatformBindings
{
    public static void BindSocialService(Context main)
    {
    }

    public static void BindSocialNetworkService(Context main)
    {
    }

    public static void BindServices(Context main)
    {
    }

    public static void BindPublishingInterface(Context main)
    {
        // Signals are shared by their type, so a new one needs its own line here.
        main.Share<PublishingSessionStartSignal>();
        main.Share<BannerAdsShownSignal>();
        main.Share<BannerAdsHiddenSignal>();
        main.Share<BannerAdsClosedSignal>();
        main.Share<BannerAdsWillDisplaySignal>();
        main.Share<LocationClosedSignal>();
    }

    public static void BindModelEvents(Context main)
    {
    }

    public static void BindModelSync(Context main)
    {
    }

    public static void BindConfigsModels(Context main)
    {
    }

    public static void BindStateModels(Context main)
    {
    }

    public static void BindAnalytics(Context main)
    {
        // Named by its class, not by IAnalyticsService, as the currency commands inject the class.
        main.Share<AnalyticsService>();
    }

    public static void BindPopupHandle(Context main)
    {
    }
}
