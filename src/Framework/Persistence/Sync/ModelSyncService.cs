using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Keeps the store in step with a game server: logs the player in, takes what the server has, then sends what changes here. The
/// configuration document "connection" switches it; as shipped it is off, and the game plays alone. One loop at a time goes through
/// the states; after a failure it ends, and the operations that restart or resume it begin a new one.
/// </summary>
public sealed partial class ModelSyncService : ISyncService
{
    private const string Tag = "ModelSync";
    private const float PushInterval = 5;

    [Inject] public IRoutineFactory _routineFactory = null!;
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public ServerTime _serverTime = null!;

    /// <summary>Taken so that requests can tell a missing network from a missing server.</summary>
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public ModelSyncStartSignal modelSyncStartSignal = null!;
    [Inject] public ModelSyncCompletedSignal modelSyncCompletedSignal = null!;
    [Inject] public ConnectionDisconnectedSignal connectionDisconnectedSignal = null!;
    [Inject] public SyncStatesSignal syncStatesSignal = null!;
    [Inject] public SyncConfigsSignal syncConfigsSignal = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;

    private readonly ConnectionHandler _connectionHandler = new();
    private readonly Promise _started = new();
    private SyncType _syncType = SyncType.Off;
    private float _syncLoopLength = 5;
    private bool _dataSyncEnabled = true;
    private bool _loggedIn;
    private RoutineHandle? _loop;

    /// <summary>Counts the beginnings: what was asked before the last one is answered in vain.</summary>
    private int _flow;

    /// <summary>On demand, the loop sends once before it ends.</summary>
    private bool _pushWanted;

    /// <summary>The game went on without the server; answers that come now would change records under the player's hands.</summary>
    private bool _timedOut;

    public SyncLoopState State { get; private set; } = SyncLoopState.LoggingIn;

    /// <summary>Another player has taken over, and his records aren't here yet. Outlives the run, which may be killed before they are.</summary>
    private static bool IsNewPlayer
    {
        get => ZVPreferences.GetValue("SwitchPlayerInProgress", false);
        set => ZVPreferences.SetValue("SwitchPlayerInProgress", value);
    }

    public bool IsTimeOut() => _timedOut;

    [PostConstruct]
    public void Init() => _connectionHandler.Init(_gameDB, _routineFactory);

    /// <summary>
    /// Called once by the start. Resolved when the player's data is there, when the server takes longer than the key "syncLoopLength"
    /// allows, or at once when synchronisation is off.
    /// </summary>
    public Promise TryConnectToServer()
    {
        if (MayStart())
        {
            _routineFactory.StartRoutine(() => WaitForState(SyncLoopState.Connected));
            StartLoop();
        }
        else _started.Resolve();
        return _started;
    }

    private bool MayStart()
    {
        if (GameDbInitializer.IsUploadScene) Log.Info("Running in upload mode - skipping connection with the server...");
        else if (Host.Settings.IsAuthoring && !SdkSettingsData.Instance.IsConnectionEnabled)
            Log.Info("Editor Connection is disabled in sdk settings - will not fetch GLD from the server");
        else if (ConnectionHandler.IsAllowed)
        {
            ReadSettings(ConfigurationDocuments.Get("connection"));
            return true;
        }
        return false;
    }

    private void ReadSettings(DataElement settings)
    {
        _syncLoopLength = settings.Get("syncLoopLength", _syncLoopLength);
        _dataSyncEnabled = settings.Get("syncEnabled", _dataSyncEnabled);
        var type = settings.ContainsKey("syncType") ? (string)settings["syncType"] : nameof(SyncType.Continuous);
        if (Enum.TryParse(type, ignoreCase: true, out _syncType)) return;
        Log.Error($"{Tag}: Wrong configuraton in connection config file, the syncType key is not of the type SyncType \n Message received:{type}");
        _syncType = SyncType.OnDemand;
    }

    public void SyncData()
    {
        if (_syncType != SyncType.OnDemand)
        {
            Log.Warning($"{Tag}: SyncData will only work when syncType is OnDemand, sync type is now {_syncType}");
            return;
        }
        if (!_dataSyncEnabled)
        {
            Log.Warning($"{Tag}: DataSync is disabled, will not attempt to sync player state");
            return;
        }
        _timedOut = false;
        if (State == SyncLoopState.Connected) _routineFactory.StartRoutine(TrySyncData);
        else if (!_loggedIn)
        {
            State = SyncLoopState.LoggingIn;
            StartOnDemandMode(sync: true);
        }
        else
        {
            Log.Warning($"{Tag}: Sync Data was called before sync state is ready, listen to the ModelSyncCompletedSignal to know when it is safe " +
                $"to sync data. Current Sync State:{State}");
        }
    }

    public void GetServerTime()
    {
        // Asked by whoever waits for something: without a server that is no failure.
        if (ConnectionHandler.IsAllowed) _routineFactory.StartRoutine(TryGetServerTime);
    }

    public int GetMaxProgress() => int.TryParse(_gameDB.LoadSyncInfo("maxProgress"), CultureInfo.InvariantCulture, out var progress) ? progress : 0;

    public void ReportMaxProgress(int maxProgress) => _gameDB.SaveSyncInfo("maxProgress", maxProgress.ToString(CultureInfo.InvariantCulture));

    /// <summary>Takes the server's data anew, without a new login.</summary>
    /// <param name="sync">Then sends what has changed here.</param>
    public void RestartFlow(bool sync) => Restart(SyncLoopState.GettingSync, sync);

    public void RestartFlowAfterUserSwitch() => Restart(SyncLoopState.LoggingIn, push: false);

    public void RestartFlowAfterBackground() => Restart(SyncLoopState.LoggingIn, push: false);

    public void ResumeConnectionAfterHold() => Restart(SyncLoopState.LoggingIn, push: false);

    /// <summary>
    /// Another player of the server plays from now on. What the old one has not sent yet is sent first, and a backup of the store keeps
    /// all that he had.
    /// </summary>
    /// <param name="newPlayerId">"0" begins a new one.</param>
    public void SwitchUserAndRestartFlow(string newPlayerId)
    {
        if (ConnectionHandler.IsAllowed) _routineFactory.StartRoutine(() => SwitchUser(newPlayerId));
        else Log.Warning($"{Tag}: without a server there is nobody to switch to");
    }

    private IEnumerator SwitchUser(string newPlayerId)
    {
        yield return TrySyncData();
        _isSwitching = true;
        try
        {
            // A push that is still repeated would carry the old player's records to the new one's address.
            while (_isPushing) yield return null;
            yield return TakeOver(newPlayerId);
        }
        finally
        {
            _isSwitching = false;
        }
    }

    private IEnumerator TakeOver(string newPlayerId)
    {
        _gameDB.BackUp();
        for (var deadline = Time.RealNow + 5; !_gameDB.IsBackedUp && Time.RealNow < deadline;) yield return null;
        if (!_gameDB.IsBackedUp)
        {
            // Nobody takes the old player's place while there is no copy of all that he has.
            Log.Error($"{Tag}: no backup of the store could be made, so the player stays");
            yield break;
        }
        _gameDB.SaveSyncInfo("playerId", newPlayerId);
        ForgetServer();
        IsNewPlayer = true;
        SetPlayerId(newPlayerId);
        Restart(SyncLoopState.LoggingIn, push: true);
    }

    /// <summary>What it sent last was for the old player.</summary>
    private void ForgetServer()
    {
        ForgetUnsent();
        _gameDB.SaveSyncInfo("token", "");
        _gameDB.SaveSyncInfo("lastStateUpdate", "2015-01-01T12:00:00Z");
        _gameDB.SaveSyncInfo("lastSharedStateUpdate", "2015-01-01T12:00:00Z");
    }

    /// <summary>It belongs to the old player: the new one's records may replace it and must not receive it.</summary>
    private void ForgetUnsent()
    {
        _gameDB.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        _gameDB.SetSyncStatus(SyncStatus.Outdated, SyncStatus.Updated);
    }

    private void Restart(SyncLoopState state, bool push)
    {
        _flow++;
        State = state;
        modelSyncStartSignal.Dispatch();
        StartOnDemandMode(push);
    }

    /// <summary>Goes through the states from where it stands, whatever the mode.</summary>
    /// <param name="sync">Once connected, sends what has changed here.</param>
    private void StartOnDemandMode(bool sync)
    {
        _timedOut = false;
        _pushWanted |= sync;
        StartLoop();
    }

    /// <summary>A running loop takes up the new state.</summary>
    private void StartLoop()
    {
        if (_loop is not { IsEnded: false } && ConnectionHandler.IsAllowed) _loop = _routineFactory.StartRoutine(AsyncLoop);
    }

    /// <summary>Ends on hold, when the server takes too long, and on demand when connected.</summary>
    private IEnumerator AsyncLoop()
    {
        // Somebody may have waited in vain for another state; whoever is connected stays so.
        while (State == SyncLoopState.Connected || State != SyncLoopState.DisconnectedOnHold && !_timedOut)
        {
            if (State == SyncLoopState.LoggingIn) yield return TryLogin();
            else if (State == SyncLoopState.GettingSync) yield return TryGetPlayerData();
            else if (_syncType == SyncType.Continuous)
            {
                yield return WaitWhileInState(PushInterval, SyncLoopState.Connected);
                yield return TrySyncData();
            }
            else if (_pushWanted)
            {
                _pushWanted = false;
                yield return TrySyncData();
            }
            else yield break;
        }
    }

    /// <summary>Ends when the state is reached or the configured time is over; then the game goes on without the server.</summary>
    public IEnumerator WaitForState(SyncLoopState state)
    {
        Log.Info($"{Tag}: Waiting for state={state} (current={State})");
        var waited = 0;
        for (; State != state && waited < _syncLoopLength; waited++)
        {
            yield return new WaitSeconds(1);
            IKernelApplication.Instance?.NoteProgress();
        }
        Log.Info($"ModelSyncService state: {State} Waited for state={state} {waited} seconds.");
        if (State == state) yield break;
        _timedOut = true;
        Log.Info($"{Tag} - Timing out...");
        _started.Resolve();
        modelSyncCompletedSignal.Dispatch();
    }

    /// <summary>Ends early, within a second, when the state changes.</summary>
    public IEnumerator WaitWhileInState(float seconds, SyncLoopState state)
    {
        _timedOut = false;
        for (var left = seconds; left > 0 && State == state; left--) yield return new WaitSeconds(Math.Min(left, 1));
    }

    /// <summary>A full disk must not keep the player from the game.</summary>
    private IEnumerator WaitForBackUp()
    {
        for (var deadline = Time.RealNow + 5; _gameDB.IsBackUpWaiting && Time.RealNow < deadline;) yield return null;
        if (_gameDB.IsBackUpWaiting) Log.Warning($"{Tag}: no backup of the store could be made");
    }

    /// <summary>On the disk at once: whoever lost it would be a new player to the server.</summary>
    private static void SetPlayerId(string id)
    {
        ZVPreferences.SetValue("playerId", id);
        ZVPreferences.Save();
    }
}
