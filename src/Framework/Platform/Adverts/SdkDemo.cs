using Engine;
using Zelvora.Contexts;

namespace Zelvora.Platform;

/// <summary>What the buttons of a scene for developers call; see ./view SdkDemo.</summary>
public class SdkDemo : GameView
{
    [Inject] public IBannerAds bannersAds { get; set; } = null!;
    [Inject] public RequestInterstitialSignal requestInterstitialSignal { get; set; } = null!;

    public void ShowBanners() => bannersAds.Show();

    public void HideBanners() => bannersAds.Hide();

    public void ShowInterstitial() => requestInterstitialSignal.Dispatch(null);
}
