/*
 * Turns each kind of question into a ServerRequest: a path after the base address and, for a POST,
 * a body. SendRequest hands Build to the retry loop, which calls it before each try, so the
 * builders read the player id, sync values, name and scores afresh. Analytics reports skip that
 * loop and go straight to Send. The store, the profile and the event scores may each be missing;
 * the builders then send empty text or 0.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Persistence;

/// <summary>All that the game server can be asked. Values that it gave stand as they came; an id stays one step of the path whatever it holds.</summary>
public partial class ConnectionHandler
{
    /// <summary>
    /// Computed at each use, so a changed player id shows in the next request built. Paths start
    /// without a slash because the base address ends with one.
    /// </summary>
    private static string PlayerPath => $"players/{Player}";

    /// <summary>
    /// Escaped here already, so builders insert it as it is; escaping again would turn each % into
    /// %25.
    /// </summary>
    private static string Player => Escape(ZVPreferences.GetValue("playerId", "0"));

    /// <summary>
    /// Sends one report of the game's own statistics. It is sent once, and nobody hears how that went. Run it as a routine.
    /// </summary>
    /// <param name="eventType">Which report.</param>
    /// <param name="data">Its JSON text.</param>
    /// <param name="customEndPoint">The path of a <see cref="SdkAnalyticsEventType.CustomReport"/>.</param>
    public IEnumerator SendAnalyticsReport(SdkAnalyticsEventType eventType, string data, string? customEndPoint = null)
    {
        // The last arm of the switch below uses the end point as its path, so a custom report
        // without one must stop here.
        if (eventType == SdkAnalyticsEventType.CustomReport && string.IsNullOrEmpty(customEndPoint))
        {
            Log.Error("Custom end point missing for a custom analytics report");
            yield break;
        }
        // Send makes a single try, and its outcome object is dropped, so a failure reaches no
        // caller.
        yield return _routineFactory.StartRoutine(() => Send(eventType switch
        {
            SdkAnalyticsEventType.LevelReport => BuildAnalyticsLevelReport(data),
            SdkAnalyticsEventType.ReviveReport => BuildAnalyticsReviveReport(data),
            SdkAnalyticsEventType.CinemaReport => BuildAnalyticsCinemaReport(data),
            _ => new ServerRequest($"AnalyticsCustomReport(endPoint:{customEndPoint})", customEndPoint!, data),
        }, new ServerOutcome()));
    }

    /// <summary>Sends records of a configuration table, for the game's makers. Run it as a routine.</summary>
    /// <param name="tableName">As the server knows it.</param>
    /// <param name="data">Their JSON text.</param>
    /// <param name="callback">Gets the outcome exactly once.</param>
    public IEnumerator UploadConfigData(string tableName, string data, Action<RequestResult, string> callback) =>
        SendRequest(RequestType.UploadConfig, callback, data, uploadTableName: tableName);

    /// <summary>
    /// Runs once per try. Data is "" when the caller gave none, and means a body, an event id, a
    /// player id or a token depending on the type. A type without an arm throws, so each new
    /// RequestType needs one here.
    /// </summary>
    private ServerRequest Build(RequestType type, string data, SocialConnectData? connect, string? table) => type switch
    {
        RequestType.GetVersion => BuildGetVersionRequest(),
        RequestType.Login => BuildLoginRequest(),
        RequestType.GetData => BuildGetDataRequest(),
        RequestType.SyncData => BuildSyncStateRequest(data),
        RequestType.GetServerTime => BuildGetServerTimeRequest(),
        RequestType.UploadConfig => BuildUploadConfigDataRequest(table, data),
        RequestType.ConnectToSocialNetwork => BuildConnectToNetworkRequest(connect ?? new SocialConnectData()),
        RequestType.RefreshRelationships => BuildRefreshRelationshipsRequest(),
        RequestType.GetRelationshipsScores => BuildGetRelationshipsScoresRequest(data),
        RequestType.GetAvatar => BuildGetAvatarRequest(data),
        RequestType.PushNotificationData => BuildGetPushNotifURLRequest(data),
        RequestType.EventSystemRegistration => BuildEventRegistrationRequest(data),
        RequestType.GetTopLeaderboardRequest => BuildTopLeaderboardRequest(data),
        RequestType.GetRankAndNeighboursRequest => BuildRankAndNeighboursRequestRequest(data),
        RequestType.GetCountry => BuildGetCountryRequest(),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private static ServerRequest BuildGetVersionRequest() => new("GetVersionRequest", "version");

    /// <summary>
    /// The body of one space makes this a POST. The id goes into the query, since this path doesn't
    /// start from PlayerPath.
    /// </summary>
    private static ServerRequest BuildLoginRequest() => new("LoginRequest", $"players/login?playerId={Player}&platform=Android", ServerRequest.NoData);

    /// <summary>
    /// A GET, as it has no body. The sync values let the server see what this machine already has;
    /// a missing one leaves its parameter empty, as in "maxProgress=". The parameter
    /// lastSharedUpdate is stored under the key lastSharedStateUpdate.
    /// </summary>
    private ServerRequest BuildGetDataRequest() => new("GetDataRequest", $"{PlayerPath}?lastStateUpdate={Known("lastStateUpdate")}" +
        $"&lastConfigUpdate={Known("lastConfigUpdate")}&lastSharedUpdate={Known("lastSharedStateUpdate")}&maxProgress={Known("maxProgress")}");

    /// <summary>
    /// Same path as GetDataRequest; only the body makes it a POST that saves. Even empty data stays
    /// a POST, since just null means GET.
    /// </summary>
    private ServerRequest BuildSyncStateRequest(string data) => new("SaveRequest", $"{PlayerPath}?lastStateUpdate={Known("lastStateUpdate")}" +
        $"&lastSharedUpdate={Known("lastSharedStateUpdate")}&maxProgress={Known("maxProgress")}", data);

    private static ServerRequest BuildGetServerTimeRequest() => new("GetServerTime", "serverTime");

    /// <summary>
    /// The log gets at most 100 characters while the whole body is sent: 250 characters log 100,
    /// and 40 log all 40. Without Math.Min the shorter text would throw.
    /// </summary>
    private static ServerRequest BuildUploadConfigDataRequest(string? table, string data) =>
        new("UploadConfigDataRequest", $"admin/gamedata/{table}", data) { LoggedBody = data[..Math.Min(data.Length, 100)] };

    /// <summary>
    /// A first connect has a body and so is a POST; later ones have null and are GETs. The network
    /// goes by its enum name, so renaming a member changes what the server receives. A missing
    /// token becomes "", which still makes Send add the socialToken header.
    /// </summary>
    private static ServerRequest BuildConnectToNetworkRequest(SocialConnectData connect) => new("ConnectToNetworkRequest",
        $"{PlayerPath}/socialstate?type={connect.network}&id={Escape(connect.userId)}&playerName={Escape(connect.userName)}" +
        $"&playerEmail={Escape(connect.email)}&playerImage={Escape(connect.photoUrl)}", connect.firstTimeConnect ? "FirstTimeConnect" : null)
    {
        SocialToken = connect.userToken ?? "",
    };

    private static ServerRequest BuildRefreshRelationshipsRequest() =>
        new("RefreshRelationshipsRequest", $"{PlayerPath}/refreshRelationships", ServerRequest.NoData);

    /// <summary>The server spells it so.</summary>
    private static ServerRequest BuildGetRelationshipsScoresRequest(string levelConfigId) =>
        new("GetRelationshipsScoresRequest", $"{PlayerPath}/realtionshipsScore/{Escape(levelConfigId)}");

    private static ServerRequest BuildGetAvatarRequest(string playerId) => new("GetAvatarRequest", $"players/{Escape(playerId)}/avatar");

    private static ServerRequest BuildGetPushNotifURLRequest(string pushToken) =>
        new("GetTokenRequest", $"{PlayerPath}/pushToken?registerToken={Escape(pushToken)}");

    /// <summary>
    /// The player's path is nested in the event's: event e1 and player 42 give
    /// "events/e1/players/42?playerName=". Without a profile or a name the parameter stays empty.
    /// </summary>
    private ServerRequest BuildEventRegistrationRequest(string eventId) => new("RegisterEventRequest",
        $"events/{Escape(eventId)}/{PlayerPath}?playerName={Escape(socialStateModel?.GetPlayerName())}", ServerRequest.NoData);

    private ServerRequest BuildTopLeaderboardRequest(string eventId) => new("TopEventLeaderboardRequest", $"{LeaderboardPath(eventId)}/top");

    /// <summary>
    /// The score is read when the request is built, so a retry sends the current one; without event
    /// scores it is 0. Invariant culture keeps a minus sign the same on every device.
    /// </summary>
    private ServerRequest BuildRankAndNeighboursRequestRequest(string eventId) => new("RankAndNeighboursRequest",
        string.Create(CultureInfo.InvariantCulture, $"{LeaderboardPath(eventId)}/neighbors?score={eventStateModel?.GetEventScore(eventId) ?? 0}"));

    private static ServerRequest BuildGetCountryRequest() => new("GetCountryRequest", "country");

    private static ServerRequest BuildAnalyticsLevelReport(string data) => new("AnalyticsLevelReport", "analytics/levelReport", data);

    private static ServerRequest BuildAnalyticsReviveReport(string data) => new("AnalyticsReviveReport", "analytics/reviveReport", data);

    private static ServerRequest BuildAnalyticsCinemaReport(string data) => new("AnalyticsCinemaReport", "analytics/cinemaReport", data);

    /// <summary>
    /// Shared start of both leaderboard paths: event e1 in bucket 3 gives
    /// "events/e1/bucket/3/leaderboard", and the callers add "/top" or "/neighbors". The bucket is
    /// 0 without event scores.
    /// </summary>
    private string LeaderboardPath(string eventId) =>
        string.Create(CultureInfo.InvariantCulture, $"events/{Escape(eventId)}/bucket/{eventStateModel?.GetPlayerBucket(eventId) ?? 0}/leaderboard");

    /// <summary>What the store remembers of the server.</summary>
    private string? Known(string key) => gameDB?.LoadSyncInfo(key);

    /// <summary>
    /// Makes slashes, question marks and ampersands harmless to the address: "a/b?c" becomes
    /// "a%2Fb%3Fc", still one path step. Null gives "".
    /// </summary>
    protected static string Escape(string? value) => Uri.EscapeDataString(value ?? "");
}
