namespace Zelvora.Platform;

/// <summary>Bits by which the game chooses who gets an event. The device counts them otherwise.</summary>
public static class AnalyticsTargets
{
    public const long ANALYTICS_TARGET_FLURRY = 1;
    public const long ANALYTICS_TARGET_ZV_ANALYTICS = 2;
    public const long ANALYTICS_TARGET_DELTA_DNA = 4;
    public const long ANALYTICS_PUBLISHING_INTERNAL_TARGETS = 3;
}
