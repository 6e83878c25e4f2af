using Engine;
using Lumora.Content;
using Zelvora.ZVPlugins;

namespace Lumora.App;

/// <summary>
/// Leads to the consent that was given. Where there is none it hides, and the buttons for policy and terms stand in its place. It needs an
/// <see cref="Button"/> on its object.
/// </summary>
public sealed class PrivacySettingsButton : Component
{
    [Setting] public SceneObject? m_OriginPrivacyPolicy { get; set; }

    [Setting] public SceneObject? m_OriginTermsofUes { get; set; }

    public static bool ShouldShowPrivacySettings() => ZVPPrivacySettings.CustomConsentGetConsent() is ConsentType.NPA or ConsentType.PA;

    public override void OnCreated()
    {
        ZVPPrivacySettings.OnRemoteConsentModeReadyEvent += Refresh;
        if (Get<Button>() is { } button) button.Clicked += static () => ZVPPrivacySettings.ShowPrivacySettings();
        // It is there for the press; its click would say the same once more.
        LumoLoad.GetOrAddComponent<LumoUINormalButton>(Object)!.handleClick = false;
        ChangeBtnState(ShouldShowPrivacySettings());
    }

    public override void OnFirstFrame() => ChangeBtnState(ShouldShowPrivacySettings());

    public override void OnDestroyed() => ZVPPrivacySettings.OnRemoteConsentModeReadyEvent -= Refresh;

    private void Refresh(ConsentFormType form) => ChangeBtnState(ShouldShowPrivacySettings());

    private void ChangeBtnState(bool isOpen)
    {
        if (Get<Button>() is { } button) button.Interactable = isOpen;
        m_OriginPrivacyPolicy?.SetActive(!isOpen);
        m_OriginTermsofUes?.SetActive(!isOpen);
        Object.SetActive(isOpen);
    }
}
