using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>The services that a platform may bring. Only the types named here can be bound from configuration data.</summary>
public static class ProviderTypes
{
    /// <summary>Each service with what stands in where the platform has none.</summary>
    public static readonly IReadOnlyList<(Type Service, Type Null)> All =
    [
        (typeof(ILocationManager), typeof(NullLocations)),
        (typeof(IPublishingCoreInitializer), typeof(NullPublishingCoreInitializer)),
        (typeof(IPublishingCoreServices), typeof(NullPublishingCoreServices)),
        (typeof(ISocialNetworkService), typeof(NullSocialNetworkProvider)),
        (typeof(ISocialService), typeof(NullSocialProvider)),
        (typeof(IRewardedAds), typeof(NullRewardedAds)),
        (typeof(IBannerAds), typeof(NullBannerAds)),
        (typeof(IRateUsService), typeof(NullRateUsService)),
        (typeof(IAppInfo), typeof(NullAppInfoService)),
        (typeof(IShareService), typeof(NullShareServiceProvider)),
        (typeof(INotificationService), typeof(NullNotificationService)),
        (typeof(IAnalyticsService), typeof(NullAnalyticsProvider)),
        (typeof(ICrashTools), typeof(NullPublishingCrashTools)),
    ];

    /// <summary>Real ones, for configurations that name them.</summary>
    private static readonly Type[] Providers =
    [
        typeof(PublishingCoreInitializer), typeof(PublishingCoreServices), typeof(PublishingCrashTools), typeof(PublishingLocationManagerProvider),
        typeof(PublishingRewardedAdsProvider), typeof(PublishingBannerAdsProvider), typeof(AppInfoService), typeof(ShareService),
    ];

    /// <summary>A service or provider by its full name; none for any other type.</summary>
    public static Type? Find(string fullName) => All.SelectMany(static p => new[] { p.Service, p.Null }).Concat(Providers).FirstOrDefault(t => t.FullName == fullName);
}
