using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The device's own screen for consent. The desktop has none, and nothing here needs consent.</summary>
public static class ZVPPrivacySettings
{
    private const string ConsentKey = "zvpPrivacySettingsConsent";

    static ZVPPrivacySettings() => Host.OnReset(static () => OnRemoteConsentModeReadyEvent = null);

    /// <summary>It has become known how consent has to be asked for.</summary>
    public static event Action<ConsentFormType>? OnRemoteConsentModeReadyEvent;

    public static ConsentType CustomConsentGetConsent() => (ConsentType)Preferences.GetInt(ConsentKey, (int)ConsentType.UNKNOWN);

    /// <param name="onClosed">Runs when the screen has closed; at once where there is none.</param>
    public static void ShowPrivacySettings(Action? onClosed = null)
    {
        Log.Info("ZVPPrivacySettings::ShowPrivacySettings");
        onClosed?.Invoke();
    }

    public static void SetAge(int age) { }

    public static bool ShouldShowAgeGate() => false;

    public static bool ShouldShowPrivacySettings() => false;

    /// <summary>For the device's layer.</summary>
    public static void RemoteConsentModeReady(ConsentFormType form) => OnRemoteConsentModeReadyEvent?.Invoke(form);
}
