using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Spreads below somebody's feet when it is shown: it would be there all at once.</summary>
internal sealed class SpreadingLight : Component
{
    private const double Seconds = 0.25;

    public override void OnActivated()
    {
        Transform.LocalScale = new Vector3(0, 1, 0);
        Tweens.Scale(Object, Vector3.One, Seconds).With(Ease.OutSine);
    }

    public override void OnDeactivated() => Tweens.Cancel(Object);
}
