using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>What the service asks, and how it goes on after each answer, whose records <see cref="ServerAnswer"/> stores.</summary>
public sealed partial class ModelSyncService
{
    private bool _isPushing;
    private bool _pushAgain;

    /// <summary>The old player's last records are sent, the new one's not yet here.</summary>
    private bool _isSwitching;

    /// <summary>The server didn't know the player, who began anew; once is enough until it knows him.</summary>
    private bool _beganAnew;
    private FlowDisconnectReason _flowDisconnectReason;

    private IEnumerator TryLogin()
    {
        Log.Info($"{Tag}: TryLogin");
        yield return WaitForBackUp();
        if (IsNewPlayer) ForgetServer();
        _gameDB.SaveSyncInfo("token", "");
        yield return Send(RequestType.Login, null, HandleLoginResponse);
    }

    private IEnumerator TryGetPlayerData()
    {
        Log.Info($"{Tag}: TryGetPlayerData");
        return Send(RequestType.GetData, null, HandleGetdataResponse);
    }

    private IEnumerator TryGetServerTime() => Send(RequestType.GetServerTime, null, HandleServerTimeResponse);

    private void HandleLoginResponse(ServerAnswer answer)
    {
        var id = long.Parse(answer.Text("playerId") ?? throw new FormatException("it names no player"), CultureInfo.InvariantCulture);
        Log.Info($"{Tag}: Got playerId:{id}");
        SetPlayerId(id.ToString(CultureInfo.InvariantCulture));
        answer.Remember("token");
        State = SyncLoopState.GettingSync;
    }

    private void HandleGetdataResponse(ServerAnswer answer)
    {
        if (IsNewPlayer) ForgetUnsent();
        answer.StoreConfigs();
        answer.HandleSharedStateResponse("sharedData");
        answer.HandleSharedStateResponse("listStateData");
        answer.StoreStates();
        UpdateSyncInfo(answer);
        if (IsNewPlayer)
        {
            IsNewPlayer = false;
            ZVPreferences.Save();
        }
        if (answer.Configs.Count > 0) syncConfigsSignal.Dispatch(answer.Configs);
        if (answer.SharedTables.Count > 0) syncSharedStateSignal.Dispatch(answer.SharedTables);
        if (answer.States.Count > 0) syncStatesSignal.Dispatch(answer.States);
        _loggedIn = true;
        _beganAnew = false;
        State = SyncLoopState.Connected;
        if (answer.Text("runFullSync") == "true")
        {
            Log.Info($"{Tag} - Running full sync");
            _gameDB.SetStateDataAsOutdated();
            _routineFactory.StartRoutine(TrySyncData);
        }
        Log.Info($"{Tag}: Sending event OnModelSyncCompleted");
        modelSyncCompletedSignal.Dispatch();
        _started.Resolve();
    }

    /// <summary>The records that came with it are stored already: what is remembered here keeps the server from sending them again.</summary>
    private void UpdateSyncInfo(ServerAnswer answer)
    {
        answer.Remember("lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate", "createdDate");
        if (answer.Text("lastConfigUpdate") is { } time) _serverTime.Set(time);
        if (!int.TryParse(answer.Text("maxProgress"), CultureInfo.InvariantCulture, out var progress)) return;
        Log.Info($"{Tag} - got MaxProgress:{progress}");
        if (progress > GetMaxProgress()) ReportMaxProgress(progress);
        else Log.Info($"{Tag} - got a lower remote maxProgress, ignoring it");
    }

    private void HandleServerTimeResponse(ServerAnswer answer)
    {
        if (answer.Text("serverTime") is { } time) _serverTime.Set(time);
    }

    /// <summary>Sends what changed, while connected; ends when it was answered. One at a time, since an answer confirms all rows that are on their way.</summary>
    public IEnumerator TrySyncData()
    {
        if (_isSwitching) yield break;
        _pushAgain = true;
        if (_isPushing)
        {
            while (_isPushing) yield return null;
            yield break;
        }
        _isPushing = true;
        try
        {
            while (_pushAgain && !_isSwitching && State == SyncLoopState.Connected)
            {
                _pushAgain = false;
                yield return PushOnce();
            }
        }
        finally
        {
            _isPushing = false;
        }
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
        yield return Send(RequestType.SyncData, body.ToJsonString(JsonMapper.Options), HandleSyncStateResponse);
        // What no answer has confirmed.
        _gameDB.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    private void HandleSyncStateResponse(ServerAnswer answer)
    {
        HandleServerTimeResponse(answer);
        answer.HandleSharedStateResponse("listStateData");
        if (answer.SharedTables.Count > 0) syncSharedStateSignal.Dispatch(answer.SharedTables);
        answer.Remember("lastStateUpdate", "lastSharedStateUpdate", "createdDate", "maxProgress");
        _gameDB.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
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

    /// <param name="type">What is asked.</param>
    /// <param name="body">Of a push.</param>
    /// <param name="handle">Gets a good answer.</param>
    /// <param name="handler">Its name, for the log.</param>
    private IEnumerator Send(RequestType type, string? body, Action<ServerAnswer> handle, [CallerArgumentExpression(nameof(handle))] string handler = "")
    {
        var flow = _flow;
        return _connectionHandler.SendRequest(type, (result, text) =>
        {
            if (type is RequestType.Login or RequestType.GetData && CheckSyncTimeout(flow)) return;
            Log.Info($"{Tag}: {handler} (result={result})\nresponse={Shown(text)}");
            if (result == RequestResult.Ok) Read(type, text, handle);
            else HandleErrorResponse(result, text);
        }, body);
    }

    /// <summary>An answer that comes so late, or to a flow that has begun anew since, is dropped.</summary>
    private bool CheckSyncTimeout(int flow)
    {
        if (!_timedOut && flow == _flow) return false;
        Log.Warning($"{Tag} - Stopping sync flow due to time out");
        return true;
    }

    private static string Shown(string answer) => ConnectionHandler.WithoutSecrets(answer.SSubstring(200));

    private void Read(RequestType type, string text, Action<ServerAnswer> handle)
    {
        try
        {
            handle(new ServerAnswer(_gameDB, ConnectionHandler.ReadNode<JsonObject>(text) ?? throw new FormatException("it is no object")));
        }
        catch (Exception e)
        {
            // Whatever it was: somebody waits for the exchange to go on or to end.
            Log.Error($"{Tag}: the answer to {type} can't be used: {e.Message}");
            Hold(FlowDisconnectReason.ServerInternalError);
        }
    }

    /// <summary>Puts the exchange on hold; also for others whose own requests failed.</summary>
    public void HandleErrorResponse(RequestResult result, string response)
    {
        Log.Warning($"{Tag}.HandleErrorResponse (result={result})\nresponse: {Shown(response)}");
        var error = result == RequestResult.OkWithErrorInside ? ServerErrorData.Read(response) : null;
        if (error is not null) Log.Info($"{Tag}: Handling server error message: {error}");
        if (!_beganAnew && error is { code: 500, message: "User not foundPlayer not found" })
        {
            BeginAnew();
            return;
        }
        Hold(result switch
        {
            RequestResult.NoInternet => FlowDisconnectReason.NoInternet,
            RequestResult.CantReachServer => FlowDisconnectReason.CantReachServer,
            RequestResult.UnAuthorized => FlowDisconnectReason.ExpiredToken,
            RequestResult.InternalServerError => FlowDisconnectReason.ServerInternalError,
            _ when error is { code: (int)RequestResult.ClientUpdateRequired } => FlowDisconnectReason.ClientUpdateStarted,
            _ when error is { code: (int)RequestResult.UnAuthorized } => FlowDisconnectReason.ExpiredToken,
            _ => _flowDisconnectReason,
        });
    }

    private void Hold(FlowDisconnectReason reason)
    {
        State = SyncLoopState.DisconnectedOnHold;
        _flowDisconnectReason = reason;
        connectionDisconnectedSignal.Dispatch(reason);
    }

    /// <summary>The server has lost the player. All that he has here goes to the new one, so that its empty records replace nothing.</summary>
    private void BeginAnew()
    {
        Log.Info($"{Tag}.HandleErrorResponse() - PlayerId not found on server => staring new game");
        _beganAnew = true;
        _gameDB.BackUp();
        _gameDB.SetSyncStatus(SyncStatus.Updated, SyncStatus.Outdated);
        _gameDB.SaveSyncInfo("lastStateUpdate", "");
        IsNewPlayer = false;
        SetPlayerId("0");
        connectionDisconnectedSignal.Dispatch(_flowDisconnectReason);
        Restart(SyncLoopState.LoggingIn, push: true);
    }
}
