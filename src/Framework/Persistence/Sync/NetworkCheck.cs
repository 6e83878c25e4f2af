using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Whether the internet can be reached, asked every few seconds at the address of the general parameter "NetworkCheckUrl", or else at
/// <see cref="PingServer"/>. Without an address or without a game server nothing is ever asked, and the answer is no.
/// </summary>
public sealed class NetworkCheck
{
    private static readonly WaitSeconds _checkDelayTime = new(5);

    [Inject] public IGeneralDialogService genericDialog = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public IRoutineRunner routineRunner = null!;
    [Inject] public NetworkConnectionChangedSignal networkConnectionChangedSignal = null!;

    private IRoutineFactory? _routineFactory;
    private bool _isConnected;
    private bool _isRunningNetworkCheck;
    private bool _fakeNoNetworkConnection;

    static NetworkCheck() => Host.OnReset(static () => NetworkCheckUrl = "");

    /// <summary>Answers whoever asks, with whatever it likes; a deployment fills it in.</summary>
    public static string PingServer { get; set; } = "";

    /// <summary>Empty without an address.</summary>
    public static string NetworkCheckUrl { get; private set; } = "";

    [PostConstruct]
    public void Init()
    {
        NetworkCheckUrl = ConnectionHandler.IsAllowed ? FindAddress() : "";
        Init(IKernelApplication.Instance!.RoutineFactory);
    }

    private string FindAddress()
    {
        if (generalParameterConfigModel.GetString("NetworkCheckUrl", "") is { Length: > 0 } ownAddress)
        {
            if (Host.Settings.IsDebug) Log.Info($"Overriding default network check url with url: {ownAddress}");
            return ownAddress;
        }
        // The server counts its callers by application.
        var isComplete = PingServer.Length == 0 || PingServer.Contains("?bundleId=");
        return isComplete ? PingServer : $"{PingServer}?bundleId={Uri.EscapeDataString(Host.Settings.ProductName)}";
    }

    public void Init(IRoutineFactory routineFactory)
    {
        _routineFactory = routineFactory;
        StartCheck();
    }

    /// <summary>False until the first question was answered.</summary>
    public bool HasInternetConnection()
    {
        StartCheck();
        return _isConnected && !_fakeNoNetworkConnection;
    }

    /// <summary>Asks once, now.</summary>
    public void CheckInternetConnectionAsync(Action<bool> callback)
    {
        if (NetworkCheckUrl.Length == 0) callback(false);
        else routineRunner.StartRoutine(AskOnce(callback));
    }

    public void ShowNoConnectionPopup() => ShowNoConnectionPopup("", "No internet Connection");

    public void ShowNoConnectionPopup(string title, string message) => genericDialog.Show(new GeneralDialogData
    {
        title = PlayerTexts.Get(title),
        message = PlayerTexts.Get(message),
        hasCloseButton = false,
        buttons = [new BasicDialogButtonData(PlayerTexts.Get("OK"))],
    }, isOverriding: true, isCloseOnOutSideTap: false, stacking: false);

    public void ShowNoSocialServicePopup()
    {
        if (OperatingSystem.IsAndroid())
            ShowNoConnectionPopup("Not Connected to Google Play", "Login to Google Play through device settings");
        else ShowNoConnectionPopup("Not connected to Game Center", "Login to Game Center through device settings");
    }

    /// <summary>Lets a developer see what a player without a connection sees.</summary>
    public void SetFakeNoConnection(bool fakeNoConnection)
    {
        Log.Info($"NetworkCheck: SetFakeNoConnection : {fakeNoConnection}");
        if (Host.Settings.IsDebug) _fakeNoNetworkConnection = fakeNoConnection;
        else Log.Error("NetworkCheck: Faking no connection is only allowed in development builds");
    }

    public bool IsFakingNoConnection() => _fakeNoNetworkConnection;

    /// <summary>One question under way, with a number that no answer is kept for. Only when there is an address.</summary>
    internal static WebRequest Ask()
    {
        // When this runs is up to the network, so it leaves the game's chance alone.
        var separator = NetworkCheckUrl.Contains('?') ? '&' : '?';
        return new WebRequest($"{NetworkCheckUrl}{separator}p={Random.Shared.Next(1, 100_000_000)}");
    }

    private void StartCheck()
    {
        if (_isRunningNetworkCheck || _routineFactory is null || NetworkCheckUrl.Length == 0) return;
        _isRunningNetworkCheck = true;
        _routineFactory.StartRoutine(TestRoutine);
    }

    private IEnumerator TestRoutine()
    {
        while (true)
        {
            var request = Ask();
            yield return request;
            var isConnected = request.Bytes.Length > 0;
            var hasChanged = isConnected != _isConnected;
            _isConnected = isConnected;
            if (hasChanged) networkConnectionChangedSignal.Dispatch(isConnected);
            yield return _checkDelayTime;
        }
    }

    private static IEnumerator AskOnce(Action<bool> callback)
    {
        var request = new WebRequest(NetworkCheckUrl);
        yield return request;
        callback(request.Error is null);
    }
}
