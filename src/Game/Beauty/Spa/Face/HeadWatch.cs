using Engine;

namespace Game.Beauty;

/// <summary>On a head's bone, and so told after the clip and the gaze have turned it: what lies on a face lags behind it otherwise.</summary>
internal sealed class HeadWatch : Component
{
    public event Action? Settled;

    public override void OnAfterFrame() => Settled?.Invoke();
}
