/*
 * Turns the device's messages about sessions, remote configuration, popups, social sign-in and
 * privacy into calls on ZVPCore, ZVPSocial and ZVPPrivacySettings. The delegates keep no state: a
 * handler reads what it needs from the text, if anything, and calls at most one facade method.
 * Sign-in success and failure both end in AnswerSignIn, so a waiter hears either way.
 */
using Engine;

namespace Zelvora.ZVPlugins;

public sealed class CoreDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnNewZVPSession"] = static _ =>
        {
            Log.Debug("CoreDelegate:: OnNewZVPSession");
            ZVPCore.RaiseNewSession();
        },
        ["OnRemoteConfigUpdate"] = static text =>
        {
            Log.Debug($"CoreDelegate::OnRemoteConfigUpdate:message={text}");
            // An empty text, or JSON that isn't an object, is only logged and raises no update, so
            // listeners needn't deal with null.
            if (text.Length > 0 && ZVPJson.Deserialize(text) is Dictionary<string, object?> values) ZVPCore.RaiseRemoteConfigUpdate(values);
        },
        ["OnPopupShown"] = static _ => ZVPCore.RaisePopupShown(),
        ["OnPopupClosed"] = static _ => ZVPCore.RaisePopupClosed(),
    };
}

public sealed class SocialDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnSocialSignInSuccess"] = static _ => ZVPSocial.AnswerSignIn(true),
        ["OnSocialSignInFail"] = static _ => ZVPSocial.AnswerSignIn(false),
        ["OnSocialSignOut"] = static _ => ZVPSocial.AnswerSignOut(),
    };
}

public sealed class PrivacySettingsDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnRemoteConsentModeReady"] = static text =>
        {
            if (FormType(Read<ConsentMode>(text).consentFormType) is { } form) ZVPPrivacySettings.RemoteConsentModeReady(form);
            else Log.Warning("ZVPPrivacySettings::OnRemoteConsentModeReady failed to serialize message.");
        },
        ["OnPrivacySettingsPopUpClosed"] = static _ => ZVPPrivacySettings.AnswerClosed(),
        ["OnConsentProcessDone"] = static _ => ZVPPrivacySettings.RaiseConsentProcessDone(),
        ["OnConsentUpdate"] = static _ => ZVPPrivacySettings.RaiseConsentUpdate(),
        ["OnForgetMe"] = static _ => ZVPPrivacySettings.RaiseForgetMe(),
    };

    /// <summary>
    /// Ignores case: "any" and "Any" both give ANY. Null and other names fall to the last arm and
    /// give null, which the caller tells apart from NONE.
    /// </summary>
    private static ConsentFormType? FormType(string? name) => name?.ToUpperInvariant() switch
    {
        "NONE" => ConsentFormType.NONE,
        "ANY" => ConsentFormType.ANY,
        "NO_PURCHASE" => ConsentFormType.NO_PURCHASE,
        _ => null,
    };

    private sealed class ConsentMode
    {
        public string? consentFormType { get; set; }
    }
}
