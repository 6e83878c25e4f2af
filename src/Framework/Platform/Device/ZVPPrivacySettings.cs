/*
 * Asks the device's privacy service for age, consent and audience, and passes its messages on to
 * the game as events. Requests without a result go through Call, which drops them when the build
 * lacks the service. The texts the device answers with become enum values in ToConsent and
 * ToAudienceMode. The callback of the settings screen waits in _onClosed until AnswerClosed takes
 * it.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>What the device knows of the player's age and consent, and its own screen for them.</summary>
public static class ZVPPrivacySettings
{
    private static readonly DeviceService Service = new(nameof(ZVPPrivacySettings), "getPrivacySettings");
    private static Action? _onClosed;

    static ZVPPrivacySettings() => Host.OnReset(static () =>
    {
        (OnRemoteConsentModeReadyEvent, OnConsentProcessDoneEvent, OnConsentUpdateEvent, OnForgetMeEvent, _onClosed) = (null, null, null, null, null);
        // The property can be replaced, so a reset puts the default back. Handlers registered
        // earlier went with the event and must register again.
        Register = static done => OnConsentProcessDoneEvent += done;
    });

    /// <summary>It has become known how consent has to be asked for.</summary>
    public static event Action<ConsentFormType>? OnRemoteConsentModeReadyEvent;
    public static event Action? OnConsentProcessDoneEvent;
    public static event Action? OnConsentUpdateEvent;
    public static event Action? OnForgetMeEvent;

    /// <summary>Tells of the end of asking for consent. A build without it never announces a session.</summary>
    internal static Action<Action>? Register { get; set; } = static done => OnConsentProcessDoneEvent += done;

    /// <summary>
    /// True only when a list exists and says false; without a list the service counts as present.
    /// </summary>
    private static bool IsMissing => ZVPIncludedServicesAsset.Instance is { privacySettings: false };

    public static void SetAge(int age) => Call("setAge", age);

    public static void SetConsent(ConsentType consent) => Call("setConsent", consent.ToString());

    /// <summary>
    /// Without the service null goes in, and UNKNOWN comes out.
    /// </summary>
    public static ConsentType CustomConsentGetConsent() => ToConsent(IsMissing ? null : Service.Call<string>("getConsentStr"));

    public static AudienceMode GetAudienceMode() => ToAudienceMode(IsMissing ? null : Service.Call<string>("getAudienceModeStr"));

    public static bool ShouldShowAgeGate() => !IsMissing && Service.Call<bool>("shouldShowAgeGate");

    public static bool IsCcpaJurisdiction() => !IsMissing && Service.Call<bool>("isCcpaJurisdiction");

    public static bool ShouldShowPrivacySettings() => IsMissing || Service.Call<bool>("shouldShowPrivacySettings");

    /// <param name="onClosed">Runs when the screen has closed.</param>
    public static void ShowPrivacySettings(Action? onClosed = null)
    {
        // Stored before the call, as the closing message may arrive while the call still runs. A
        // second call before the closing replaces the first callback.
        _onClosed = onClosed;
        Call("showPrivacySettings");
    }

    public static void ForgetUser() => Call("forgetUser");

    /// <summary>For the device's layer.</summary>
    public static void RemoteConsentModeReady(ConsentFormType form)
    {
        if (OnRemoteConsentModeReadyEvent is { } told) told(form);
        else Log.Debug("ZVPPrivacySettings::OnRemoteConsentModeReadyEvent fired but no one is registered to it.");
    }

    internal static void RaiseConsentProcessDone() => OnConsentProcessDoneEvent?.Invoke();

    internal static void RaiseConsentUpdate() => OnConsentUpdateEvent?.Invoke();

    internal static void RaiseForgetMe() => OnForgetMeEvent?.Invoke();

    internal static void AnswerClosed()
    {
        var closed = _onClosed;
        // Cleared before the callback runs, so that it may open the screen again with a new
        // callback, and a repeated closing message does nothing.
        _onClosed = null;
        closed?.Invoke();
    }

    /// <summary>
    /// Invariant upper case makes "npa" match in any culture; null and unknown texts give UNKNOWN.
    /// </summary>
    internal static ConsentType ToConsent(string? text) => text?.ToUpperInvariant() switch
    {
        "UA" => ConsentType.UA,
        "NPA" => ConsentType.NPA,
        "PA" => ConsentType.PA,
        "NE" => ConsentType.NE,
        _ => ConsentType.UNKNOWN,
    };

    /// <summary>
    /// The simulated device's "children" gives CHILDREN, while null or an unknown text gives
    /// NON_CHILDREN. Under Turkish rules the "i" would become another letter and miss the match,
    /// hence the invariant culture.
    /// </summary>
    internal static AudienceMode ToAudienceMode(string? text) => text?.ToUpperInvariant() switch
    {
        "CHILDREN" => AudienceMode.CHILDREN,
        "MIXED-NON-CHILDREN" => AudienceMode.MIXED_NON_CHILDREN,
        "MIXED-CHILDREN" => AudienceMode.MIXED_CHILDREN,
        "MIXED" => AudienceMode.MIXED_UNKNOWN,
        _ => AudienceMode.NON_CHILDREN,
    };

    private static void Call(string method, params object?[] arguments)
    {
        if (!IsMissing) Service.Call(method, arguments);
    }
}
