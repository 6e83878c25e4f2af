using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The one entry for events, which go to the device, and for reports, which go to the game's own server.</summary>
public sealed class AnalyticsService : IAnalyticsService, ISdkAnalyticsProvider
{
    private const int MostRecent = 200;

    private static readonly Queue<(string Name, IReadOnlyDictionary<string, object> Values)> Recent = new();

    static AnalyticsService() => Host.OnReset(Recent.Clear);

    /// <summary>The last ones of this run, the oldest first; for developers.</summary>
    public static IReadOnlyCollection<(string Name, IReadOnlyDictionary<string, object> Values)> RecentEvents => Recent;

    [Inject] public ISdkAnalyticsProvider sdkAnalytics { get; set; } = null!;

    /// <summary>Kept for who asks; every event has the same target.</summary>
    public long Targets { get; set; } = AnalyticsTargets.ANALYTICS_TARGET_FLURRY;

    public void LogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed)
    {
        if (Recent.Count == MostRecent) Recent.Dequeue();
        // Callers may use their dictionary again.
        Recent.Enqueue((eventName, new Dictionary<string, object>(eventParams)));
        ZVPAnalytics.LogEvent(eventName, eventParams, timed, isInternal: false);
    }

    public void LogEvent(long targets, string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed) =>
        LogEvent(eventName, eventParams, timed);

    public void EndLogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams) => ZVPAnalytics.EndLogEvent(eventName, eventParams);

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType) =>
        sdkAnalytics.ReviveReport(levelConfigId, rvAvailable, lifeAvailable, videoUsed, lifeUsed, iapBuy, reviveCounter, popupType);

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) =>
        sdkAnalytics.LevelReport(levelConfigId, won, firstTime, firstWin, score);

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        sdkAnalytics.CinemaReport(seriesId, episodeId, actionType, duration, completedStatus);

    public void CustomReport(string endPoint, string data) => sdkAnalytics.CustomReport(endPoint, data);
}
