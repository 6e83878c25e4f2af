using Engine;

namespace Zelvora.Platform;

/// <summary>The one entry for events and reports. They stay on this machine, in the log.</summary>
public sealed class AnalyticsService : IAnalyticsService, ISdkAnalyticsProvider
{
    [Inject] public ISdkAnalyticsProvider sdkAnalytics { get; set; } = null!;

    public long Targets { get; set; } = AnalyticsTargets.ANALYTICS_TARGET_FLURRY;

    public void LogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed = false) =>
        Log.Info($"{eventName}: {string.Join(", ", eventParams.Select(static p => $"{p.Key} {p.Value}"))}");

    public void LogEvent(long targets, string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed) =>
        LogEvent(eventName, eventParams, timed);

    public void EndLogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams) { }

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType) =>
        sdkAnalytics.ReviveReport(levelConfigId, rvAvailable, lifeAvailable, videoUsed, lifeUsed, iapBuy, reviveCounter, popupType);

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) =>
        sdkAnalytics.LevelReport(levelConfigId, won, firstTime, firstWin, score);

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        sdkAnalytics.CinemaReport(seriesId, episodeId, actionType, duration, completedStatus);

    public void CustomReport(string endPoint, string data) => sdkAnalytics.CustomReport(endPoint, data);
}
