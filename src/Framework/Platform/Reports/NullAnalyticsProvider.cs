/*
 * Answers both analytics interfaces by passing each call to Tell, which writes one debug line with
 * the operation and an event name or id. Event parameters, target masks and the flags and counts
 * of the reports are dropped on the way. CustomReport alone has its whole text logged.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Sends nothing, and says so in the log.</summary>
public sealed class NullAnalyticsProvider : IAnalyticsService, ISdkAnalyticsProvider
{
    /// <summary>
    /// Only stored: neither LogEvent reads it, so setting it filters nothing.
    /// </summary>
    public long Targets { get; set; }

    public void LogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed) => Tell("LogEvent", eventName);

    public void LogEvent(long targets, string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed) => Tell("LogEvent", eventName);

    public void EndLogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams) => Tell("EndLogEvent", eventName);

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType) =>
        Tell("ReviveReport", levelConfigId);

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score) => Tell("LevelReport", levelConfigId);

    /// <summary>
    /// Series s1 with episode e2 is logged as s1,e2.
    /// </summary>
    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus) =>
        Tell("CinemaReport", $"{seriesId},{episodeId}");

    public void CustomReport(string endPoint, string data) => Tell("CustomReport", $"{endPoint},{data}");

    private static void Tell(string operation, string what) => Log.Debug($"NullAnalyticsProvider - {operation} : {what}");
}
