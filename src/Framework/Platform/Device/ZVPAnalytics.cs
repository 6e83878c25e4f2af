namespace Zelvora.ZVPlugins;

/// <summary>Takes the game's events.</summary>
public static class ZVPAnalytics
{
    /// <param name="targets">See <see cref="AnalyticsTargets"/>.</param>
    /// <param name="timed">Lasts until <see cref="EndLogEvent"/>.</param>
    /// <param name="isInternal">Of the publisher's layer, not of the game.</param>
    public static void LogEvent(long targets, string name, IReadOnlyDictionary<string, object>? parameters, bool timed, bool isInternal) { }

    public static void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters, bool timed, bool isInternal) =>
        LogEvent(AnalyticsTargets.ANALYTICS_TARGET_FIREBASE, name, parameters, timed, isInternal);

    public static void EndLogEvent(string name, IReadOnlyDictionary<string, object>? parameters) { }
}
