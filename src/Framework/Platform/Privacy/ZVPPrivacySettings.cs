using Engine;

namespace Zelvora.Platform;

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

    /// <summary>For the device's layer.</summary>
    public static void RemoteConsentModeReady(ConsentFormType form) => OnRemoteConsentModeReadyEvent?.Invoke(form);
}
