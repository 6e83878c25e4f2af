using Engine;
using Lumora.App;
using Zelvora.Platform;
using Zelvora.ZVPlugins;

namespace Lumora.Tests;

public sealed class PlatformWidgetTests() : StartedGame<OneScene>(OneScene.Register)
{
    private readonly SceneObject _scene = SceneObject.Find("CoverPage")!;

    [Fact]
    public void The_way_to_consent_shows_only_when_consent_was_given()
    {
        var (policy, terms) = (new SceneObject("Policy", _scene), new SceneObject("Terms", _scene));
        var settings = new SceneObject("Settings", _scene);
        settings.Add<Button>();
        settings.Add<PrivacySettingsButton>(b => (b.m_OriginPrivacyPolicy, b.m_OriginTermsofUes) = (policy, terms));
        Assert.Equal((false, true, true), (settings.ActiveSelf, policy.ActiveSelf, terms.ActiveSelf));
        Preferences.Set("zvpPrivacySettingsConsent", (int)ConsentType.PA);
        ZVPPrivacySettings.RemoteConsentModeReady(ConsentFormType.ANY);
        Assert.Equal((true, false, false), (settings.ActiveSelf, policy.ActiveSelf, terms.ActiveSelf));
        SceneObject.DestroyNow(settings);
        ZVPPrivacySettings.RemoteConsentModeReady(ConsentFormType.ANY);
    }

    [Fact]
    public void A_strip_of_adverts_lifts_what_would_lie_below_it_by_its_share_of_the_interface()
    {
        var strip = new Strip();
        var view = new SceneObject("Bar", _scene).Add<AdjustToBannersHeightView>();
        Player.Frames(2);
        Assert.Equal(0, view.Transform.Position.Y);
        view.bannerAds = strip;
        view.bannerAdsShownSignal.Dispatch();
        Assert.Equal(1, view.Transform.Position.Y, 4);
        strip.IsShowing = false;
        view.bannerAdsHiddenSignal.Dispatch();
        Assert.Equal(0, view.Transform.Position.Y);
    }

    /// <summary>A tenth of the screen.</summary>
    private sealed class Strip : IBannerAds
    {
        public BannerAdsShownSignal bannerAdsShownSignal { get; } = new();
        public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; } = new();
        public BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; } = new();
        public BannerAdsClosedSignal bannerAdsClosedSignal { get; } = new();
        public bool IsShowing { get; set; } = true;
        public Promise Show() => Promise.Resolved();
        public Promise Hide() => Promise.Resolved();
        public bool IsAlignedToTop() => false;
        public float GetAdHeight() => Host.Platform.ScreenSize.Y / 10;
        public float GetAdHeightInPercentage() => 0.1f;
        public bool IsActive() => IsShowing;
    }
}
