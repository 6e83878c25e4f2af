using Engine;

namespace Zelvora.Platform;

/// <summary>Passes on what a banner service of the device would report. There is none yet, so nothing shows and nobody may wait for it.</summary>
public sealed class PublishingBannerAdsProvider : IBannerAds
{
    private const float PlainDotsPerInch = 160;

    private Promise showBannersPromise = new(), hideBannersPromise = new();
    private bool _isActive, _isShowingBanners;
    private float _height;

    [Inject] public BannerAdsShownSignal bannerAdsShownSignal { get; set; } = null!;
    [Inject] public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; set; } = null!;
    [Inject] public BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; set; } = null!;
    [Inject] public BannerAdsClosedSignal bannerAdsClosedSignal { get; set; } = null!;

    public bool IsShowing => _isShowingBanners;

    public Promise Show()
    {
        Log.Debug("PublishingBannerAdsProvider: showing banner ads");
        return showBannersPromise;
    }

    public Promise Hide()
    {
        Log.Debug("PublishingBannerAdsProvider: hiding banner ads");
        return hideBannersPromise;
    }

    public bool IsAlignedToTop() => false;

    public float GetAdHeight() => _height;

    public float GetAdHeightInPercentage()
    {
        var (dots, pixels) = (Host.Platform.DotsPerInch, Host.Platform.ScreenSize.Y);
        var scale = dots / PlainDotsPerInch;
        var share = _height * scale / pixels;
        Log.Debug(FormattableString.Invariant(
            $" ScreenDPI: {dots} BannerScale: {scale} Banner Height: {_height} Screen Height: {pixels} Banner Percent:  {share}"));
        return share;
    }

    public bool IsActive() => _isActive;

    /// <summary>For a banner service: the strip has that height now.</summary>
    internal void OnStatusChanged(float height)
    {
        (_height, _isActive, _isShowingBanners) = (Math.Max(0, height), height > 0, height > 0);
        if (_isActive) Settle(ref showBannersPromise, bannerAdsShownSignal);
        else Settle(ref hideBannersPromise, bannerAdsHiddenSignal);
    }

    /// <summary>For a banner service: its view over the whole screen has opened or closed.</summary>
    internal void OnFullScreen(bool isShown)
    {
        if (isShown) bannerAdsWillDisplaySignal.Dispatch();
        else bannerAdsClosedSignal.Dispatch();
    }

    private static void Settle(ref Promise promise, Signal told)
    {
        var settled = promise;
        promise = new Promise();
        settled.Resolve();
        told.Dispatch();
    }
}
