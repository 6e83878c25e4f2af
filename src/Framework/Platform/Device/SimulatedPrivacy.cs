/*
 * Answers the privacy calls of the simulated device from two numbers, age and consent, kept in
 * Preferences. The constructor registers a handler under each method name, and a call of that name
 * runs it. Showing the settings and forgetting the user also send a message to the scene object,
 * as their callers wait for one.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Remembers age and consent. There is nothing to ask, so its screen closes at once.</summary>
internal sealed class SimulatedPrivacy : SimulatedObject
{
    private const string ConsentKey = "zvpPrivacySettingsConsent", AgeKey = "zvpPrivacySettingsAge";

    public SimulatedPrivacy()
    {
        this["setAge"] = static a => Set(AgeKey, (int)a[0]!);
        // The text goes through ToConsent first, so "npa" is stored as the number of NPA and an
        // unknown text as UNKNOWN.
        this["setConsent"] = static a => Set(ConsentKey, (int)ZVPPrivacySettings.ToConsent((string?)a[0]));
        this["getConsentStr"] = static _ => ((ConsentType)Preferences.GetInt(ConsentKey, (int)ConsentType.UNKNOWN)).ToString();
        this["getAudienceModeStr"] = static _ => "children";
        this["shouldShowAgeGate"] = this["isCcpaJurisdiction"] = static _ => false;
        this["shouldShowPrivacySettings"] = static _ => true;
        this["showPrivacySettings"] = static _ => Tell("OnPrivacySettingsPopUpClosed");
        this["forgetUser"] = static _ =>
        {
            Preferences.Delete(AgeKey);
            Preferences.Delete(ConsentKey);
            return Tell("OnForgetMe");
        };
    }

    private static object? Set(string key, int value)
    {
        Preferences.Set(key, value);
        return null;
    }

    private static object? Tell(string message)
    {
        DeviceMessages.Send(ZVPSceneObject.ObjectName, message);
        return null;
    }
}
