/*
 * Forwards events, untimed and to one analytics target, through a service that is looked up on
 * first use and kept.
 */
using Engine;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Where the game's code reports what the player reached.</summary>
public static class LumoFlurry
{
    private static AnalyticsService? _service;

    /// <summary>
    /// Without this, events after a reset would still go to the service of the earlier run.
    /// </summary>
    static LumoFlurry() => Host.OnReset(static () => _service = null);

    private static AnalyticsService Service => _service ??= LumoRoot.GetInstance<AnalyticsService>();

    public static void LogEventDeltaDNA(string eventName) => LogEventDeltaDNA(eventName, new Dictionary<string, object>());

    public static void LogEventDeltaDNA(string eventName, IReadOnlyDictionary<string, object> eventParams) =>
        Service.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_DELTA_DNA, eventName, eventParams, timed: false);
}
