/*
 * Level, revive and cinema reports take their shared fields from Head, add their own and go out as
 * JSON text. Send starts a routine for each, so the caller goes on without waiting for the
 * connection. CustomReport skips Head and sends the caller's text unchanged. Init has to run
 * before the first report, since it gives the connection handler its database and routine factory.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Builds the reports for the game's own server and sends them. Nobody hears whether they arrive; without a server none is sent.</summary>
public sealed class SdkAnalyticsProvider : ISdkAnalyticsProvider
{
    private readonly ConnectionHandler connectionHandler = new();

    [Inject] public IGameDB gameDB { get; set; } = null!;
    [Inject] public IRoutineRunner routineRunner { get; set; } = null!;

    /// <summary>
    /// Runs after injection because it hands on gameDB, which is null until then.
    /// </summary>
    [PostConstruct]
    public void Init() => connectionHandler.Init(gameDB, IKernelApplication.Instance!.RoutineFactory);

    public void LevelReport(string levelConfigId, bool won, bool firstTime, bool firstWin, int score)
    {
        // An id that isn't a whole number drops the report silently: 12 is sent as a number, while
        // level_12, null or a value beyond int returns here.
        if (!int.TryParse(levelConfigId, CultureInfo.InvariantCulture, out var level)) return;
        var body = Head();
        body["level"] = level;
        body["win"] = won;
        body["firstTime"] = firstTime;
        body["firstWin"] = firstWin;
        body["score"] = score;
        Send(SdkAnalyticsEventType.LevelReport, body.ToJsonString());
    }

    public void ReviveReport(string levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed, bool lifeUsed, bool iapBuy, int reviveCounter, int popupType)
    {
        if (!int.TryParse(levelConfigId, CultureInfo.InvariantCulture, out var level)) return;
        var body = Head();
        body["level"] = level;
        body["videoAvailable"] = rvAvailable;
        body["lifeAvailable"] = lifeAvailable;
        body["videoUsed"] = videoUsed;
        // A life that was bought for it counts as bought.
        body["lifeUsed"] = lifeUsed && !iapBuy;
        // Tests the raw arguments, not the adjusted lifeUsed above. With lifeUsed and iapBuy both
        // true, the body says lifeUsed false, iapBuy true and nothingUsed false.
        body["nothingUsed"] = !lifeUsed && !iapBuy && !videoUsed;
        body["iapBuy"] = iapBuy;
        body["ReviveCounter"] = reviveCounter;
        body["popupType"] = popupType;
        Send(SdkAnalyticsEventType.ReviveReport, body.ToJsonString());
    }

    public void CinemaReport(string seriesId, string episodeId, string actionType, int duration, string completedStatus)
    {
        var body = Head();
        body["seriesId"] = seriesId;
        body["episodeId"] = episodeId;
        body["actionType"] = actionType;
        body["duration"] = duration;
        body["completedStatus"] = completedStatus;
        Send(SdkAnalyticsEventType.CinemaReport, body.ToJsonString());
    }

    public void CustomReport(string endPoint, string data) => Send(SdkAnalyticsEventType.CustomReport, data, endPoint);

    /// <summary>
    /// Read anew for each report, so changed preferences or sync values show in the next one.
    /// </summary>
    private JsonObject Head() => new()
    {
        ["playerId"] = ZVPreferences.GetValue("playerId", "0"),
        ["createdDate"] = gameDB.LoadSyncInfo("createdDate"),
        ["configVersion"] = gameDB.LoadSyncInfo("configVersion"),
        ["platform"] = "Android",
    };

    /// <summary>
    /// Only CustomReport passes an end point; for the others it stays null and the type alone tells
    /// them apart.
    /// </summary>
    private void Send(SdkAnalyticsEventType type, string body, string? endPoint = null) =>
        routineRunner.StartRoutine(connectionHandler.SendAnalyticsReport(type, body, endPoint));
}
