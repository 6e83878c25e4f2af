using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Keeps the store in step with a game server: logs the player in, takes what the server has, then sends what changes here. The
/// configuration document "connection" switches it; as shipped it is off, and the game plays alone.
/// </summary>
public sealed class ModelSyncService : ISyncService
{
    private const string Tag = "ModelSync";
    private static readonly WaitSeconds PushInterval = new(5);
    private static readonly WaitSeconds OneSecond = new(1);

    [Inject] public GameApplication application = null!;
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public ServerTime _serverTime = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public SyncStatesSignal syncStatesSignal = null!;
    [Inject] public SyncConfigsSignal syncConfigsSignal = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;

    private readonly Promise _started = new();
    private ConnectionHandler _connectionHandler = null!;
    private SyncType _syncType = SyncType.Off;
    private bool _dataSyncEnabled = true;
    private bool _loggedIn;
    private bool _isPushing;
    private bool _pushAgain;

    /// <summary>The game went on without the server; answers that come now would change records under the player's hands.</summary>
    private bool _timedOut;

    public SyncLoopState State { get; private set; } = SyncLoopState.LoggingIn;

    [PostConstruct]
    public void Init() => _connectionHandler = new ConnectionHandler(_gameDB, networkCheck);

    /// <summary>
    /// Called once by the start. Resolved when the player's data is there, when the server takes longer than the key "syncLoopLength"
    /// allows, or at once when synchronisation is off.
    /// </summary>
    public Promise TryConnectToServer()
    {
        var settings = GameApplication.GetConfiguration("connection");
        if (settings.ContainsKey("syncEnabled")) _dataSyncEnabled = settings["syncEnabled"];
        var type = settings.ContainsKey("syncType") ? (string)settings["syncType"] : nameof(SyncType.Continuous);
        if (!Enum.TryParse(type, ignoreCase: true, out _syncType))
        {
            Log.Error($"{Tag}: Wrong configuraton in connection config file, the syncType key is not of the type SyncType: {type}");
            _syncType = SyncType.OnDemand;
        }
        if (_syncType == SyncType.Off || !settings.ContainsKey("server"))
        {
            _syncType = SyncType.Off;
            _started.Resolve();
            return _started;
        }
        application.StartRoutine(WaitForStart(settings.ContainsKey("syncLoopLength") ? settings["syncLoopLength"] : 5f));
        application.StartRoutine(Run(push: false));
        return _started;
    }

    public void SyncData()
    {
        if (_syncType != SyncType.OnDemand || !_dataSyncEnabled)
        {
            Log.Warning($"{Tag}: SyncData will only work when syncType is OnDemand, sync type is now {_syncType}");
            return;
        }
        _timedOut = false;
        if (State == SyncLoopState.Connected) application.StartRoutine(Push());
        else if (!_loggedIn)
        {
            State = SyncLoopState.LoggingIn;
            application.StartRoutine(Run(push: true));
        }
        else Log.Warning($"{Tag}: Sync Data was called before sync state is ready. Current Sync State:{State}");
    }

    public void GetServerTime() => application.StartRoutine(Send(RequestType.GetServerTime, null, answer =>
    {
        if (answer.Text("serverTime") is { } time) _serverTime.Set(time);
    }));

    public int GetMaxProgress() => int.TryParse(_gameDB.LoadSyncInfo("maxProgress"), CultureInfo.InvariantCulture, out var progress) ? progress : 0;

    public void ReportMaxProgress(int maxProgress) => _gameDB.SaveSyncInfo("maxProgress", maxProgress.ToString(CultureInfo.InvariantCulture));

    private IEnumerator WaitForStart(float seconds)
    {
        for (var waited = 0; State != SyncLoopState.Connected && waited < seconds; waited++) yield return OneSecond;
        if (State == SyncLoopState.Connected) yield break;
        _timedOut = true;
        Log.Info($"{Tag} - Timing out...");
        _started.Resolve();
    }

    /// <summary>Goes through the states; on demand it ends when connected, after one push if wanted.</summary>
    private IEnumerator Run(bool push)
    {
        while (State != SyncLoopState.DisconnectedOnHold && !_timedOut)
        {
            switch (State)
            {
                case SyncLoopState.LoggingIn:
                    _gameDB.SaveSyncInfo("token", "");
                    yield return Send(RequestType.Login, null, TakeLogin);
                    break;
                case SyncLoopState.GettingSync:
                    yield return Send(RequestType.GetData, null, TakePlayerData);
                    break;
                default:
                    if (_syncType == SyncType.Continuous) yield return PushInterval;
                    if (_syncType == SyncType.Continuous || push) yield return Push();
                    if (_syncType == SyncType.OnDemand) yield break;
                    break;
            }
        }
    }

    private void TakeLogin(ServerAnswer answer)
    {
        if (_timedOut) return;
        Preferences.Set("playerId", long.Parse(answer.Text("playerId") ?? "0", CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture));
        // Whoever lost it would be a new player to the server.
        Preferences.Save();
        answer.Remember("token");
        State = SyncLoopState.GettingSync;
    }

    private void TakePlayerData(ServerAnswer answer)
    {
        if (_timedOut) return;
        if (answer.Text("lastConfigUpdate") is { } time) _serverTime.Set(time);
        if (int.TryParse(answer.Text("maxProgress"), CultureInfo.InvariantCulture, out var progress) && progress > GetMaxProgress()) ReportMaxProgress(progress);
        answer.StoreConfigs();
        answer.StoreShared("sharedData");
        answer.StoreShared("listStateData");
        answer.StoreStates();
        if (answer.Configs.Count > 0) syncConfigsSignal.Dispatch(answer.Configs);
        if (answer.SharedTables.Count > 0) syncSharedStateSignal.Dispatch(answer.SharedTables);
        if (answer.States.Count > 0) syncStatesSignal.Dispatch(answer.States);
        answer.Remember("lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate", "createdDate");
        _loggedIn = true;
        State = SyncLoopState.Connected;
        if (answer.Text("runFullSync") == "true")
        {
            _gameDB.SetStateDataAsOutdated();
            application.StartRoutine(Push());
        }
        _started.Resolve();
    }

    /// <summary>One at a time, since an answer confirms all rows that are on their way.</summary>
    private IEnumerator Push()
    {
        _pushAgain = true;
        if (_isPushing) yield break;
        _isPushing = true;
        while (_pushAgain && State == SyncLoopState.Connected)
        {
            _pushAgain = false;
            yield return PushOnce();
        }
        _isPushing = false;
    }

    /// <summary>Sends the changed rows. What a failed push carried is sent again by the next one.</summary>
    private IEnumerator PushOnce()
    {
        var updates = _gameDB.GetOutdatedData();
        var body = new JsonObject { ["playerData"] = new JsonObject(updates.playerData.Select(state => KeyValuePair.Create(state.Key, Parse(state.Value)))) };
        if (updates.listStateData.Count > 0)
        {
            body["listStateData"] = new JsonObject(updates.listStateData.Select(table =>
                KeyValuePair.Create(table.Key, (JsonNode?)new JsonArray([.. table.Value.Select(Parse)]))));
        }
        var confirmed = false;
        yield return Send(RequestType.SyncData, body.ToJsonString(JsonMapper.Options), answer =>
        {
            if (answer.Text("serverTime") is { } time) _serverTime.Set(time);
            answer.StoreShared("listStateData");
            if (answer.SharedTables.Count > 0) syncSharedStateSignal.Dispatch(answer.SharedTables);
            answer.Remember("lastStateUpdate", "lastSharedStateUpdate", "createdDate", "maxProgress");
            confirmed = true;
        });
        _gameDB.SetSyncStatus(SyncStatus.InProgress, confirmed ? SyncStatus.Updated : SyncStatus.Outdated);
    }

    private static JsonNode? Parse(string record)
    {
        try
        {
            return JsonNode.Parse(record);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private IEnumerator Send(RequestType type, string? body, Action<ServerAnswer> take) => _connectionHandler.SendRequest(type, (result, text) =>
    {
        if (result != RequestResult.Ok)
        {
            HandleErrorResponse(result, text);
            return;
        }
        try
        {
            take(new ServerAnswer(_gameDB, JsonNode.Parse(text) as JsonObject ?? []));
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException or InvalidOperationException)
        {
            Log.Error($"{Tag}: the answer to {type} can't be read: {e.Message}");
            State = SyncLoopState.DisconnectedOnHold;
        }
    }, body);

    private void HandleErrorResponse(RequestResult result, string response)
    {
        Log.Warning($"{Tag}.HandleErrorResponse (result={result})\nresponse: {response[..Math.Min(response.Length, 200)]}");
        State = SyncLoopState.DisconnectedOnHold;
        if (result != RequestResult.OkWithErrorInside) return;
        if (ServerErrorData.Read(response) is not { code: 500, message: "User not foundPlayer not found" }) return;
        Log.Info($"{Tag}.HandleErrorResponse() - PlayerId not found on server => staring new game");
        Preferences.Set("playerId", "0");
        Preferences.Save();
        _gameDB.SaveSyncInfo("lastStateUpdate", "");
        State = SyncLoopState.LoggingIn;
    }
}
