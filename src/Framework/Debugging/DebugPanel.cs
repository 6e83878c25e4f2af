/*
 * Connects the panel's buttons and inputs to the services behind them. OnRegister finds each
 * button by its command's name; from then on OnFrame refreshes clock, player and log. Log lines
 * arrive through DebugPanelLogger on the logging thread and go into a DeviceLog, whose Version
 * tells OnFrame when to draw, so the interface is touched by frames and not by the logging thread.
 * Mailing the log goes through FileWork and returns to the main thread to open the address.
 */
using System.Globalization;
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Debugging;

/// <summary>
/// Shows developers and testers server, player and clock, lets them change what a player can't, collects the log, and opens the test
/// suites. Its template has a button for each of <see cref="Commands"/>, of that name.
/// </summary>
public sealed partial class DebugPanel : MainView
{
    /// <summary>
    /// Static, because DebugTemplates makes the buttons from these names before a panel exists;
    /// each action is therefore given its panel. Names must be unique, since the template puts them
    /// into a dictionary, and their order is that of the keys.
    /// </summary>
    public static readonly IReadOnlyList<(string Name, Action<DebugPanel> Run)> Commands =
    [
        ("+1 day", static panel => panel.OnSkipTime(nameof(SkipTimeType.Day))),
        ("+1 hour", static panel => panel.OnSkipTime(nameof(SkipTimeType.Hour))),
        ("+1 minute", static panel => panel.OnSkipTime(nameof(SkipTimeType.Minute))),
        ("Log", static panel => panel.OnTestLogging()),
        (ClearLogName, static panel => panel.ClearLog()),
        (MailLogName, static panel => panel.ReportLog()),
        ("See through", static panel => panel.TransparencyToggle()),
        ("Reset achievements", static panel => panel.ResetAchievements()),
        ("Restart", static panel => panel.RestartApp()),
        ("Test requests", static panel => panel.OnTestRequests()),
        ("Test events", static panel => panel.OnTestEvents()),
        ("Test energy", static panel => panel.OnTestEnergy()),
        ("Test teams", static panel => panel.OnTestTeams()),
        ("Test adverts", static panel => panel.OnTestPublishing()),
        ("Test game service", static panel => panel.OnTestSocial()),
        ("Test store", static panel => panel.OnTestStore()),
        (MoreName, static panel => panel.ToggleAdditionalDebugPanel()),
    ];

    internal const string ClearLogName = "Clear log", MailLogName = "Mail log", MoreName = "More";

    private readonly DeviceLog _logData = new();
    private DebugPanelLogger? _debugPanelLogger;
    private DateTime _shownTime;
    /// <summary>
    /// The log version that the text shows. Both start at 0, so nothing is drawn before the first
    /// change.
    /// </summary>
    private int _shownLog;
    private bool _isTransparent;
    private Text? _log;

    [Inject] public ServerTime serverTime = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public PlayerInfoService playerInfoService = null!;
    [Inject] public ConfigurationService configurationService = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public ISocialService socialService = null!;
    [Inject] public InjectionBinder injector = null!;
    [Inject] public SocialSync socialSync = null!;
    [Inject] public PublishingRestartAppSignal restartAppSignal = null!;

    [Setting] public Text localTime = null!;
    [Setting] public Text serverAddress = null!;
    [Setting] public Text playerId = null!;
    [Setting] public TextInput playerIdToSwitch = null!;
    [Setting] public Toggle fakeNoNetworkToggle = null!;
    [Setting] public Button ClearLogBttn = null!;
    [Setting] public Button SendEmailBttn = null!;

    /// <summary>Holds the log.</summary>
    [Setting] public SceneObject detailsView = null!;
    [Setting] public ScrollView scrollRect = null!;
    [Setting] public Image debugViewBackground = null!;

    /// <summary>What a game adds; a button shows and hides it.</summary>
    [Setting] public SceneObject? AdditionalDebugPanel { get; set; }

    public enum SkipTimeType
    {
        Day = 0,
        Hour = 1,
        Minute = 2,
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        RefreshUI();
        playerIdToSwitch.Ended += OnSubmitNewPlayerId;
        // The toggle's new value is ignored: the handler inverts what networkCheck holds, and
        // RefreshUI then sets the toggle to match.
        fakeNoNetworkToggle.Changed += _ => ToggleFakeNoConnection();
        _log = detailsView.GetInChildren<Text>(includeInactive: true);
        // Includes inactive buttons. A name without a button yields an empty group, so a template
        // may lack some of them.
        var buttons = Object.GetAllInChildren<Button>(includeInactive: true).ToLookup(static button => button.Object.Name);
        foreach (var (name, run) in Commands)
            foreach (var button in buttons[name]) button.Clicked += () => run(this);
        // Decided once, here: an additional panel that is set later doesn't bring the button back.
        foreach (var button in buttons[MoreName]) button.Object.SetActive(Alive(AdditionalDebugPanel));
    }

    public void RefreshUI()
    {
        serverAddress.Content = $"Server:{configurationService.GetServerUrl()}";
        // Set silently, because Changed would call ToggleFakeNoConnection, which inverts the state
        // and comes back here.
        fakeNoNetworkToggle.SetSilently(networkCheck.IsFakingNoConnection());
    }

    public override void OnFrame()
    {
        var now = serverTime.GetLocalTime();
        if (now != _shownTime) localTime.Content = (_shownTime = now).ToString(CultureInfo.InvariantCulture);
        playerId.Content = playerInfoService.PlayerId;
        // A log cleared while hidden has a new version too, so it is drawn as soon as the view is
        // shown.
        if (detailsView.ActiveSelf && _shownLog != _logData.Version) ShowLog();
    }

    /// <summary>Also called when the input was only left again: then nothing stands in it.</summary>
    public void OnSubmitNewPlayerId(string newPlayerId)
    {
        // The id is trimmed, so " 42 " switches to "42" and blanks alone switch nothing.
        if (newPlayerId.Trim() is { Length: > 0 } id) socialSync.SwitchUser(id);
    }

    /// <param name="skipTimeType">The name or number of a <see cref="SkipTimeType"/>; anything else changes nothing.</param>
    public void OnSkipTime(string skipTimeType)
    {
        // Case matters: "Hour" and "1" both add an hour, "hour" doesn't parse. A number without a
        // member, such as "7", does parse and adds zero below. Skips add up: twice a day and once
        // an hour make 49 hours.
        if (!Enum.TryParse<SkipTimeType>(skipTimeType, out var type)) return;
        serverTime.SkipTimeForDebug += type switch
        {
            SkipTimeType.Day => TimeSpan.FromDays(1),
            SkipTimeType.Hour => TimeSpan.FromHours(1),
            SkipTimeType.Minute => TimeSpan.FromMinutes(1),
            _ => TimeSpan.Zero,
        };
    }

    public void ToggleFakeNoConnection()
    {
        networkCheck.SetFakeNoConnection(!networkCheck.IsFakingNoConnection());
        RefreshUI();
    }

    /// <summary>Shows the log and collects it, or neither.</summary>
    public void OnTestLogging()
    {
        // Made at the first use, because its constructor replaces the engine's log handler.
        _debugPanelLogger ??= new DebugPanelLogger();
        // A visible view means that the handler is subscribed, so visibility must be read before
        // it is flipped below. Lines logged while the view is hidden aren't collected.
        if (detailsView.ActiveSelf) _debugPanelLogger.OnLogEvent -= UpdateLogView;
        else _debugPanelLogger.OnLogEvent += UpdateLogView;
        detailsView.SetActive(!detailsView.ActiveSelf);
    }

    /// <summary>Runs on the thread that logs, so the next frame shows the line.</summary>
    public void UpdateLogView(LogLevel level, object? context, string message) => _logData.Add(message);

    public void ClearLog() => _logData.Clear();

    /// <summary>Opens a mail with the end of the log file, where there is somebody to write to.</summary>
    public void ReportLog()
    {
        // Read before the work is handed over, so that the file work needs neither the
        // configuration nor the panel's log.
        var (address, shown) = (generalParameterConfigModel.GetString("SDKAdminEmail", ""), _logData.ToString());
        FileWork.Do(() =>
        {
            // Where no game writes it, the file has at least what was shown here.
            if (LogFile.Name.Length == 0) LogFile.Append(shown);
            // Without an address the result is empty, and Mail only tells where the file lies.
            return address.Length > 0 ? LogFile.MailTo(address) : "";
        }).ContinueWith(making => MainThread.Post(() => Mail(address, making)), TaskContinuationOptions.ExecuteSynchronously);
    }

    /// <summary>
    /// Runs on the main thread after the file work, whether it succeeded or failed. The exception
    /// is looked at first, because reading Result of a failed task would throw.
    /// </summary>
    private static void Mail(string address, Task<string> making)
    {
        if (making.Exception is { } e) Log.Error($"The log can't be mailed: {e.InnerException!.Message}");
        else if (address.Length == 0) Log.Info($"DebugPanel: nobody to mail to, the log lies in {LogFile.Name}");
        else
        {
            Host.Platform.OpenAddress(making.Result);
            Log.Info($"DebugPanel: Email sent to {address} body: the end of {LogFile.Name}");
        }
    }

    /// <summary>The game below the log can be seen and touched.</summary>
    public void TransparencyToggle()
    {
        _isTransparent = !_isTransparent;
        ClearLogBttn.Interactable = SendEmailBttn.Interactable = !_isTransparent;
        // Together with the two disabled buttons this lets touches through the log.
        if (scrollRect.Get<Image>() is { } background) background.CatchesTouches = !_isTransparent;
        debugViewBackground.Color = debugViewBackground.Color.WithAlpha(_isTransparent ? 0 : 1);
    }

    public void ToggleAdditionalDebugPanel()
    {
        // Alive covers both a game that set no panel and a panel that was destroyed since.
        if (Alive(AdditionalDebugPanel)) AdditionalDebugPanel.SetActive(!AdditionalDebugPanel.ActiveSelf);
    }

    public void ResetAchievements() => socialService.ResetAllAchievements();

    public void RestartApp() => restartAppSignal.Dispatch();

    private void ShowLog()
    {
        // Noted before the text is read: a line that arrives in between raises Version again and
        // is drawn in the next frame. In the reverse order it would stay unseen until the next
        // change.
        _shownLog = _logData.Version;
        if (_log is null) return;
        _log.Content = _logData.ToString();
        // Lays out the longer text first, so that the scroll movement starts from the content's
        // new height.
        Canvas.UpdateAll();
        scrollRect.Velocity = new Vector2(0, 80);
    }
}
