using System.Collections;
using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Persistence;

/// <summary>All that the game server can be asked.</summary>
public partial class ConnectionHandler
{
    /// <summary>
    /// Sends one report of the game's own statistics. It is sent once, and nobody hears how that went. Run it as a routine.
    /// </summary>
    /// <param name="eventType">Which report.</param>
    /// <param name="data">Its JSON text.</param>
    /// <param name="customEndPoint">The path of a <see cref="SdkAnalyticsEventType.CustomReport"/>.</param>
    public IEnumerator SendAnalyticsReport(SdkAnalyticsEventType eventType, string data, string? customEndPoint = null)
    {
        if (eventType == SdkAnalyticsEventType.CustomReport && string.IsNullOrEmpty(customEndPoint))
        {
            Log.Error("Custom end point missing for a custom analytics report");
            yield break;
        }
        yield return _routineFactory.StartRoutine(() => Send(eventType switch
        {
            SdkAnalyticsEventType.LevelReport => new ServerRequest("AnalyticsLevelReport", "analytics/levelReport", data),
            SdkAnalyticsEventType.ReviveReport => new ServerRequest("AnalyticsReviveReport", "analytics/reviveReport", data),
            SdkAnalyticsEventType.CinemaReport => new ServerRequest("AnalyticsCinemaReport", "analytics/cinemaReport", data),
            _ => new ServerRequest($"AnalyticsCustomReport(endPoint:{customEndPoint})", customEndPoint!, data),
        }, new ServerOutcome()));
    }

    /// <summary>Values that the server gave stand as they came; an id stays one step of the path whatever it holds.</summary>
    private ServerRequest Build(RequestType type, string data, SocialConnectData? connect, string? table)
    {
        var player = Uri.EscapeDataString(ZVPreferences.GetValue("playerId", "0"));
        var id = type is RequestType.SyncData or RequestType.UploadConfig ? "" : Uri.EscapeDataString(data);
        return type switch
        {
            RequestType.GetVersion => new("GetVersionRequest", "version"),
            RequestType.GetServerTime => new("GetServerTime", "serverTime"),
            RequestType.GetCountry => new("GetCountryRequest", "country"),
            RequestType.Login => new("LoginRequest", $"players/login?playerId={player}&platform=Android", ServerRequest.NoData),
            RequestType.GetData => new("GetDataRequest", $"players/{player}?lastStateUpdate={Last("State")}&lastConfigUpdate={Last("Config")}" +
                $"&lastSharedUpdate={Last("SharedState")}&maxProgress={gameDB?.LoadSyncInfo("maxProgress")}"),
            RequestType.SyncData => new("SaveRequest", $"players/{player}?lastStateUpdate={Last("State")}" +
                $"&lastSharedUpdate={Last("SharedState")}&maxProgress={gameDB?.LoadSyncInfo("maxProgress")}", data),
            RequestType.UploadConfig => new("UploadConfigDataRequest", $"admin/gamedata/{table}", data) { LoggedBody = data[..Math.Min(data.Length, 100)] },
            RequestType.ConnectToSocialNetwork => BuildConnect(player, connect ?? new SocialConnectData()),
            RequestType.RefreshRelationships => new("RefreshRelationshipsRequest", $"players/{player}/refreshRelationships", ServerRequest.NoData),
            // The server spells it so.
            RequestType.GetRelationshipsScores => new("GetRelationshipsScoresRequest", $"players/{player}/realtionshipsScore/{id}"),
            RequestType.GetAvatar => new("GetAvatarRequest", $"players/{id}/avatar"),
            RequestType.PushNotificationData => new("GetTokenRequest", $"players/{player}/pushToken?registerToken={id}"),
            RequestType.EventSystemRegistration => new("RegisterEventRequest",
                $"events/{id}/players/{player}?playerName={Escape(socialStateModel?.GetPlayerName())}", ServerRequest.NoData),
            RequestType.GetTopLeaderboardRequest => new("TopEventLeaderboardRequest", $"{Leaderboard()}/top"),
            RequestType.GetRankAndNeighboursRequest => new("RankAndNeighboursRequest",
                $"{Leaderboard()}/neighbors?score={eventStateModel?.GetEventScore(data) ?? 0}"),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
        string? Last(string what) => gameDB?.LoadSyncInfo($"last{what}Update");
        string Leaderboard() => $"events/{id}/bucket/{eventStateModel?.GetPlayerBucket(data) ?? 0}/leaderboard";
    }

    private static ServerRequest BuildConnect(string player, SocialConnectData connect) => new("ConnectToNetworkRequest",
        $"players/{player}/socialstate?type={connect.network}&id={Escape(connect.userId)}&playerName={Escape(connect.userName)}" +
        $"&playerEmail={Escape(connect.email)}&playerImage={Escape(connect.photoUrl)}", connect.firstTimeConnect ? "FirstTimeConnect" : null)
    {
        SocialToken = connect.userToken ?? "",
    };

    protected static string Escape(string? value) => Uri.EscapeDataString(value ?? "");
}
