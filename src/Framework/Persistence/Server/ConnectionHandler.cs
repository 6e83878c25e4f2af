using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Sends requests to the game server, each up to three times. Its address is the key "server" of the configuration document
/// "connection"; without it no request leaves the machine.
/// </summary>
/// <param name="gameDB">Remembers the player's token and what the server sent last; none before the player logs in.</param>
/// <param name="networkCheck">Tells a missing network from a missing server.</param>
public sealed class ConnectionHandler(IGameDB? gameDB, NetworkCheck? networkCheck)
{
    private const int MaxRequestRetries = 3;
    private const string Tag = "ConnectionHandler";
    private static readonly WaitSeconds RequestFailWaitTime = new(0.5);

    private readonly DataElement _settings = GameApplication.GetConfiguration("connection");

    /// <summary>Run it as a routine. The callback gets the outcome exactly once, with the answer's or the error's text.</summary>
    public IEnumerator SendRequest(RequestType type, Action<RequestResult, string> callback, string? data = null)
    {
        if (!_settings.ContainsKey("server"))
        {
            callback(RequestResult.CantReachServer, "no server is configured");
            yield break;
        }
        for (var sent = 1; ; sent++)
        {
            var path = BuildPath(type);
            Log.Info($"{Tag}: SERVER REQUEST: {type} ({(path.HasBody ? "POST" : "GET")}) {path.Address}\nBody: {data ?? "none"}");
            var request = new WebRequest((string)_settings["server"] + path.Address, path.HasBody ? data ?? " " : null, Headers());
            yield return request;
            var result = Evaluate(request);
            if (result == RequestResult.CantReachServer && networkCheck is not null)
            {
                var probe = networkCheck.Probe();
                yield return probe;
                if (probe is { IsResolved: false }) result = RequestResult.NoInternet;
            }
            var hasFailed = result is RequestResult.NoInternet or RequestResult.CantReachServer or RequestResult.InternalServerError;
            if (!hasFailed || sent == MaxRequestRetries)
            {
                if (hasFailed) Log.Warning($"{Tag}: Failed to perform request {sent} times. Canceling request.");
                callback(result, request.Error ?? request.Text);
                yield break;
            }
            yield return RequestFailWaitTime;
            Log.Info($"{Tag}: Request [{type}] failed with result [{result}] retrying #{sent}");
        }
    }

    private Dictionary<string, string> Headers() => new()
    {
        ["token"] = gameDB?.LoadSyncInfo("token") ?? "",
        ["clientVersion"] = Setting("clientVersion"),
        ["clientConfigVersion"] = Setting("clientConfigVersion"),
    };

    private string Setting(string key) => _settings.ContainsKey(key) ? _settings[key] : "1.0";

    /// <summary>Values that the server gave stand as they came; the player's id stays one step of the path whatever it holds.</summary>
    private (string Address, bool HasBody) BuildPath(RequestType type)
    {
        var player = Uri.EscapeDataString(Preferences.GetString("playerId", "0"));
        return type switch
        {
            RequestType.GetVersion => ("version", false),
            RequestType.GetServerTime => ("serverTime", false),
            RequestType.Login => ($"players/login?playerId={player}&platform=Android", true),
            RequestType.GetData => ($"players/{player}?lastStateUpdate={Last("State")}&lastConfigUpdate={Last("Config")}" +
                $"&lastSharedUpdate={Last("SharedState")}&maxProgress={gameDB?.LoadSyncInfo("maxProgress")}", false),
            RequestType.SyncData => ($"players/{player}?lastStateUpdate={Last("State")}" +
                $"&lastSharedUpdate={Last("SharedState")}&maxProgress={gameDB?.LoadSyncInfo("maxProgress")}", true),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
        string? Last(string what) => gameDB?.LoadSyncInfo($"last{what}Update");
    }

    private static RequestResult Evaluate(WebRequest request)
    {
        if (request.Error is not null) return RequestResult.CantReachServer;
        if (request.Text.Contains("{\"error\":{", StringComparison.Ordinal))
            return ServerErrorData.Read(request.Text) is null ? RequestResult.CantReachServer : RequestResult.OkWithErrorInside;
        var status = int.TryParse(request.GetHeader("ZVSTATUS"), CultureInfo.InvariantCulture, out var own) ? own : request.Status;
        return status switch
        {
            >= 100 and < 300 => RequestResult.Ok,
            >= 500 => RequestResult.InternalServerError,
            _ => (RequestResult)status,
        };
    }
}
