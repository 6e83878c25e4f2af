/*
 * Stands in for a banner service: its signals can be listened to, but nothing here dispatches
 * them.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Shows nothing, and takes no room. Nobody may wait for it.</summary>
public sealed class NullBannerAds : IBannerAds
{
    [Inject] public BannerAdsShownSignal bannerAdsShownSignal { get; set; } = null!;
    [Inject] public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; set; } = null!;
    [Inject] public BannerAdsWillDisplaySignal bannerAdsWillDisplaySignal { get; set; } = null!;
    [Inject] public BannerAdsClosedSignal bannerAdsClosedSignal { get; set; } = null!;

    public bool IsShowing => true;

    /// <summary>
    /// A new pending promise at each call. It isn't kept here, so this class can't settle it later,
    /// and what is chained to it stays waiting.
    /// </summary>
    public Promise Show() => new();

    public Promise Hide() => new();

    public bool IsAlignedToTop() => false;

    public float GetAdHeight() => 0;

    public float GetAdHeightInPercentage() => 0;

    public bool IsActive() => false;
}
