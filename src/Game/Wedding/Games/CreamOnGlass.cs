using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Some of the cream flies against the screen itself, stops for a moment as if it were surprised, and slides down.</summary>
public sealed class CreamOnGlass : Component
{
    private const double SpreadSeconds = 0.09, StayDelay = 0.25, SlideSeconds = 0.9;
    private const float Way = 420, Hint = 0.88f;

    /// <summary>Where they land, at their size.</summary>
    [Setting] public List<Image> drops = [];

    public override void OnFirstFrame() => drops.ForEach(static d => d.Object.SetActive(false));

    /// <param name="swirl">Of the cake: a hint of it shows.</param>
    public void Play(Color swirl)
    {
        for (var i = 0; i < drops.Count; i++)
        {
            var (drop, later) = (drops[i], i * 0.06);
            var o = drop.Object;
            drop.Color = Color.Lerp(Color.White, swirl, Hint);
            o.SetActive(true);
            o.Transform.LocalScale = Vector3.Zero;
            Tweens.Scale(o, Vector3.One, SpreadSeconds).With(Ease.OutBack).After(later);
            Tweens.Scale(o, new Vector3(0.86f, 1.3f, 1), SlideSeconds).With(Ease.InQuad).After(StayDelay + later);
            Tweens.MoveLocalY(o, o.Transform.LocalPosition.Y - Way, SlideSeconds).With(Ease.InQuad).After(StayDelay + later);
            Tweens.Fade(drop, 0, SlideSeconds * 0.4).After(StayDelay + SlideSeconds * 0.6 + later).OnComplete(() => o.SetActive(false));
        }
    }
}
