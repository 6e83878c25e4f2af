using Engine;

namespace Zelvora.Platform;

/// <summary>A strip of adverts along an edge of the screen.</summary>
public interface IBannerAds
{
    BannerAdsShownSignal bannerAdsShownSignal { get; }

    BannerAdsHiddenSignal bannerAdsHiddenSignal { get; }

    BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; }

    BannerAdsClosedSignal bannerAdsClosedSignal { get; }

    bool IsShowing { get; }

    /// <summary>Resolved when the strip is seen.</summary>
    Promise Show();

    /// <summary>Resolved when it is gone.</summary>
    Promise Hide();

    bool IsAlignedToTop();

    /// <summary>In pixels.</summary>
    float GetAdHeight();

    /// <summary>As a share of the screen's height.</summary>
    float GetAdHeightInPercentage();

    bool IsActive();
}
