namespace Zelvora.ZVPlugins;

/// <summary>Bits that choose who gets an event, as the device counts them.</summary>
public static class AnalyticsTargets
{
    public const long ANALYTICS_TARGET_FLURRY = 0;
    public const long ANALYTICS_TARGET_ZV_ANALYTICS = 1;
    public const long ANALYTICS_TARGET_DELTA_DNA = 2;
    public const long ANALYTICS_TARGET_FIREBASE = 4;
    public const long ANALYTICS_PUBLISHING_INTERNAL_TARGETS = 1;
}
