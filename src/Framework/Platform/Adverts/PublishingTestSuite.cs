/*
 * Registers tests for rewarded ads, interstitials, banners and the shelf of other games, and turns
 * what happens into a TestCaseResult. Init adds the tests once injection is done. A test gets a
 * done callback, asks a service or dispatches a request signal, and answers through that callback,
 * either by way of Tell or directly.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Lets developers try each placement on their device.</summary>
public sealed class PublishingTestSuite : TestSuite
{
    private const string Shown = "Successfully shown", Failed = "Failed to show";

    [Inject] public IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] public ILocationManager locationManager { get; set; } = null!;
    [Inject] public IBannerAds bannerAds { get; set; } = null!;
    [Inject] public RequestAppShelfSignal requestAppShelfSignal { get; set; } = null!;
    [Inject] public RequestInterstitialSignal requestInterstitialSignal { get; set; } = null!;
    [Inject] public InterstitialDoneSignal interstitialDoneSignal { get; set; } = null!;

    /// <summary>
    /// Readiness is read here, as each test is added, and handed over as a value; a placement that
    /// becomes ready afterwards doesn't change it.
    /// </summary>
    [PostConstruct]
    public void Init()
    {
        AddTest(ShowRewardedAds, "Show Session Start", "", locationManager.IsReady(ApplicationLocation.AppLoaded), "Session Start location is not ready");
        AddTest(ShowRewardedAds, "Show Rewarded Ads", "", rewardedAds.IsAdReady(), "Rewarded ads are not ready");
        AddTest(ShowInterstitial, "Show Interstitial", "",
            locationManager.IsReady(ApplicationLocation.SceneTransitions), "Scene Transitions location is not ready");
        AddTest(done => bannerAds.Show().Done(() => Tell(done, true)), "Show Banners", "", bannerAds.IsActive(), "Banner ads are not active");
        AddTest(done => bannerAds.Hide().Done(() => Tell(done, true)), "Hide Banners", "", bannerAds.IsActive(), "Banner ads are not active");
        AddTest(ShowMoreApps, "MoreApps", "", locationManager.IsReady(ApplicationLocation.MoreApps), "More apps location is not ready");
    }

    private void ShowRewardedAds(Action<TestCaseResult> done) =>
        rewardedAds.ShowAd().Catch(_ => Tell(done, false)).Then(watched => Tell(done, watched));

    private void ShowInterstitial(Action<TestCaseResult> done)
    {
        // Listens before asking, because an answer given during the dispatch would otherwise be
        // missed. AddOnce drops the listener after one result, so a later interstitial can't
        // report to this test again.
        interstitialDoneSignal.AddOnce(result => Tell(done, result.success));
        requestInterstitialSignal.Dispatch(null);
    }

    /// <summary>Asks for the stand also when it isn't ready, to see what the game makes of it.</summary>
    private void ShowMoreApps(Action<TestCaseResult> done)
    {
        // Reports readiness, not whether the shelf opened: done is called before the request goes
        // out.
        done(TestCaseResult.CreateFromCondition(
            locationManager.IsReady(ApplicationLocation.MoreApps), "More Apps Available", "More Apps Unavailable"));
        requestAppShelfSignal.Dispatch();
    }

    private static void Tell(Action<TestCaseResult> done, bool success) => done(TestCaseResult.CreateFromCondition(success, Shown, Failed));
}
