using Engine;

namespace Lumora.App;

/// <summary>The game's advertising control. No advertising service exists on the desktop: nothing is ever ready, and nobody waits.</summary>
public sealed class LumoAdsControl : Component
{
    public bool IsRewardedVideoReady => false;

    /// <param name="onShown">When an advert covers the screen.</param>
    /// <param name="onDone">When play may go on; at once where there is no advert.</param>
    public void ShowInterstitial(Action onShown, Action onDone) => onDone();
}
