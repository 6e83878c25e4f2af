/*
 * Holds an object at its starting height, raised by the banner's height while one is showing. The
 * first frame records that height, applies the position once in case a banner is already up, and
 * then listens to both signals, which lead to the same UpdatePosition.
 */
using System.Diagnostics;
using Engine;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Moves its object up by the height of the adverts' strip for as long as that is shown.</summary>
public sealed class AdjustToBannersHeightView : GameView
{
    /// <summary>
    /// Turns the banner's share into a distance: a share of 0.1 lifts the object by a tenth of
    /// this.
    /// </summary>
    private const float InterfaceHeight = InterfaceSpace.Height * InterfaceSpace.Scale;

    private float originalY;
    /// <summary>
    /// Stays false when the object is destroyed before its first frame, as no listeners were added
    /// then.
    /// </summary>
    private bool _isListening;

    [Inject] public IBannerAds bannerAds { get; set; } = null!;
    [Inject] public BannerAdsShownSignal bannerAdsShownSignal { get; set; } = null!;
    [Inject] public BannerAdsHiddenSignal bannerAdsHiddenSignal { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        originalY = Transform.Position.Y;
        PrintPosition("original");
        UpdatePosition();
        bannerAdsShownSignal.AddListener(UpdatePosition);
        bannerAdsHiddenSignal.AddListener(UpdatePosition);
        _isListening = true;
    }

    public void UpdatePosition()
    {
        PrintPosition("before");
        // Counted from originalY and not from the current height, so repeated signals do not add
        // up.
        Transform.Set_Y(originalY + (bannerAds.IsShowing ? bannerAds.GetAdHeightInPercentage() * InterfaceHeight : 0));
        PrintPosition("after");
    }

    public override void OnDestroyed()
    {
        if (_isListening)
        {
            bannerAdsShownSignal.RemoveListener(UpdatePosition);
            bannerAdsHiddenSignal.RemoveListener(UpdatePosition);
        }
        base.OnDestroyed();
    }

    [Conditional("DEBUG")]
    private void PrintPosition(string label)
    {
        var at = Transform.Position;
        Log.Debug(FormattableString.Invariant($"adjust to banner - {Name} ; position {label} : ({at.X},{at.Y},{at.Z})"));
    }
}
