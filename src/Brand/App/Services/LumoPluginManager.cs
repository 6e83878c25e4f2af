using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Platform;
using Zelvora.ZVPlugins;

namespace Lumora.App;

/// <summary>What the game asks of the device: permissions, alerts, its own pages, how the cameras are mounted. Lives with the main controller.</summary>
public sealed class LumoPluginManager : GameView
{
    public const string PERMISSION_CAMERA = "android.permission.CAMERA";
    public const string PERMISSION_READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE";
    public const string PERMISSION_WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";

    /// <summary>Preference with a bit for each permission that was refused.</summary>
    public const string PermissionRequestFlag = "PermissionRequestFlag";

    /// <summary>Template with a <see cref="PermissionPopupControl"/>.</summary>
    public const string ShowAlertViewUITemplate = "ShowAlertViewUITemplate";

    private const string PolicyPage = "txt_privacy_policy", TermsPage = "txt_terms_of_use";

    private static readonly Dictionary<string, int> mPermissionFlagsMapping = new()
    {
        [PERMISSION_CAMERA] = 1, [PERMISSION_READ_EXTERNAL_STORAGE] = 2, [PERMISSION_WRITE_EXTERNAL_STORAGE] = 2,
    };

    // Parts of the names of devices whose cameras are mounted the other way round.
    private static readonly string[] FrontCamera = ["Amazon KF", "KFJW"], BackCamera = ["Amazon KF", "Nexus 5X"];

    [Inject] public IModalityManager modalityManager { get; set; } = null!;

    public LumoLanguage Language => LumoLanguageSetting.Language;

    public int FrontCamScaleXReverse => Mirror(FrontCamera, OperatingSystem.IsAndroid());

    public int FrontCamScaleYReverse => Mirror(FrontCamera, isUsual: false);

    public int BackCamScaleXReverse => Mirror(BackCamera, isUsual: false);

    public int BackCamScaleYReverse => Mirror(BackCamera, OperatingSystem.IsAndroid());

    /// <param name="isUsual">The cameras of all other devices are mirrored.</param>
    private static int Mirror(string[] devices, bool isUsual)
    {
        var model = DeviceBridge.Current?.FindClass("android.os.Build")?.Get<string>("MODEL") ?? "";
        return Array.Exists(devices, d => model.Contains(d, StringComparison.Ordinal)) == isUsual ? 1 : -1;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        LumoLanguageSetting.LoadLanguage();
    }

    public override void OnAppPause(bool paused)
    {
        if (paused) LeaveNotifications();
    }

    public override void OnAppQuit() => LeaveNotifications();

    /// <summary>The game binds the signal, after this view has joined it.</summary>
    private static void LeaveNotifications()
    {
        if (LumoRoot.Context?.InjectionBinder.GetBinding<RequestGeneralLocalNotificationSignal>() is not null)
            LumoRoot.GetInstance<RequestGeneralLocalNotificationSignal>().Dispatch();
    }

    /// <summary>The game sends no messages; this is where they would be announced.</summary>
    public void RegisterNotifications() { }

    /// <inheritdoc cref="RegisterNotifications"/>
    public void ClearLocalNotifications() { }

    /// <summary>Opens a page of the game's own. Nothing leads out of the game, so an address opens nothing.</summary>
    /// <param name="url">A key of the string table.</param>
    public void ShowURL(string url)
    {
        if (LumoLocalization.dictionary.ContainsKey(url)) LocalPagePopup.Open(url);
    }

    public void showPrivacyPolicy() => ShowURL(PolicyPage);

    public void showTermsOfUse() => ShowURL(TermsPage);

    /// <summary>Run it as a routine. Who refused before is told why the game asks, or where it can be allowed.</summary>
    /// <param name="rationale">Why the game asks.</param>
    /// <param name="done">Gets whether it is granted.</param>
    public IEnumerator RequestPermission(string permission, string rationale, Action<bool> done)
    {
        Log.Info($"RequestPermission: [{permission}] {rationale}");
        if (!mPermissionFlagsMapping.TryGetValue(permission, out var flag) || AndroidPermissionsWrapper.Instance is not { } wrapper)
        {
            done(false);
            yield break;
        }
        if (wrapper.CheckSelfPermission(permission))
        {
            done(true);
            yield break;
        }
        if (wrapper.ShouldShowRequestPermissionRationale(permission))
        {
            Log.Info("RequestPermission: ShouldShowRequestPermissionRationale -> true");
            yield return Explain(rationale, LumoLocalization.Get("txt_prompt_button_ok"), "", static _ => { });
        }
        else if ((Preferences.GetInt(PermissionRequestFlag) & flag) != 0)
        {
            Log.Info("RequestPermission: already request");
            var opensSettings = false;
            yield return Explain(rationale, LumoLocalization.Get("txt_permission_open_settings"), LumoLocalization.Get("txt_prompt_button_cancel"),
                isFirst => opensSettings = isFirst);
            if (!opensSettings)
            {
                done(false);
                yield break;
            }
            Log.Info("RequestPermission: OpenAppSettings start");
            OpenAppSettings();
            yield return null;
            yield return null;
            Log.Info("RequestPermission: OpenAppSettings end");
        }
        var isGranted = false;
        yield return Ask(wrapper, permission, answer => isGranted = answer);
        Log.Info($"RequestPermission: request end -> granted: {isGranted}");
        if (!isGranted)
        {
            Preferences.Set(PermissionRequestFlag, Preferences.GetInt(PermissionRequestFlag) | flag);
            Preferences.Save();
        }
        done(isGranted);
    }

    private IEnumerator Explain(string rationale, string buttonOne, string buttonTwo, Action<bool> done)
    {
        Log.Info("RequestPermission: show request rationale");
        return ShowAlert(LumoLocalization.Get("txt_prompt_title_info"), rationale, buttonOne, buttonTwo, done);
    }

    private static IEnumerator Ask(AndroidPermissionsWrapper wrapper, string permission, Action<bool> done)
    {
        Log.Info("RequestPermission: request start");
        bool? answer = null;
        wrapper.OnRequestPermissionsResultEvent += OnResult;
        try
        {
            wrapper.RequestPermissions([permission]);
            yield return new WaitUntil(() => answer is not null);
        }
        finally
        {
            // The device outlives whoever asked.
            wrapper.OnRequestPermissionsResultEvent -= OnResult;
        }
        done(answer!.Value);

        // An answer that doesn't name this permission belongs to another request.
        void OnResult(IReadOnlyList<string> names, IReadOnlyList<bool> flags)
        {
            for (var i = 0; i < names.Count && answer is null; i++)
            {
                Log.Info($"RequestPermission: [{names[i]}]<->[{permission}]: {flags[i]}");
                if (names[i] == permission) answer = flags[i];
            }
        }
    }

    /// <summary>Run it as a routine: it ends when the alert has closed.</summary>
    /// <param name="buttonTwo">Without it there is one button.</param>
    /// <param name="done">Gets whether the first button closed the alert.</param>
    public IEnumerator ShowAlert(string title, string message, string buttonOne, string buttonTwo, Action<bool> done)
    {
        var handle = new AppModalHandle(ShowAlertViewUITemplate, IModalMaskType.NonMasked);
        var (isClosed, alert) = (false, (PermissionPopupControl?)null);
        handle.CloseCompleteEvent += _ => isClosed = true;
        modalityManager.Add(handle, isOverriding: true, isStacking: false);
        if (handle.AppModalView is { } view)
        {
            alert = view.GetInChildren<PermissionPopupControl>(includeInactive: true);
            view.GetInChildren<GameUIAlertViewContentAdjuster>(includeInactive: true)?.UpdateContent(title, message, buttonOne, buttonTwo);
        }
        // A scene change may take it away without closing it.
        yield return new WaitUntil(() => isClosed || !Alive(alert));
        done(alert?.IsFirst ?? false);
    }

    /// <summary>The device's page about this game, where permissions are changed.</summary>
    public void OpenAppSettings()
    {
        if (DeviceBridge.Current is not { CurrentActivity: { } activity } device) return;
        var action = device.FindClass("android.provider.Settings")?.Get<string>("ACTION_APPLICATION_DETAILS_SETTINGS");
        var address = device.FindClass("android.net.Uri")?.Call<IDeviceObject>("parse", "package:" + activity.Call<string>("getPackageName"));
        if (device.Create("android.content.Intent", action, address) is { } page) activity.Call("startActivity", page);
    }
}
