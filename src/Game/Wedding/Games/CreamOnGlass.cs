using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Some of the cream flies against the screen itself, stops for a moment as if it were surprised, and slides down.</summary>
public sealed class CreamOnGlass : Component
{
    private const double SpreadSeconds = 0.09, StayDelay = 0.25, SlideSeconds = 0.9;
    private const float Way = 420;

    /// <summary>Of a cake's colour in so much cream: more of it would look like paint.</summary>
    private const float Stirred = 0.45f;

    /// <summary>Where they land, at their size.</summary>
    [Setting] public List<Image> drops = [];

    /// <summary>What was stirred into each of them; around it the cream stays white.</summary>
    [Setting] public List<Image> swirls = [];

    public override void OnFirstFrame() => drops.ForEach(static d => d.Object.SetActive(false));

    /// <param name="swirl">Of the cake.</param>
    public void Play(Color swirl)
    {
        for (var i = 0; i < drops.Count; i++)
        {
            var (drop, middle, later) = (drops[i], swirls[i], i * 0.06);
            var o = drop.Object;
            (drop.Color, middle.Color) = (Color.White, Color.Lerp(Color.White, SwirledCream.Whip(swirl), Stirred));
            o.SetActive(true);
            o.Transform.LocalScale = Vector3.Zero;
            Tweens.Scale(o, Vector3.One, SpreadSeconds).With(Ease.OutBack).After(later);
            Tweens.Scale(o, new Vector3(0.86f, 1.3f, 1), SlideSeconds).With(Ease.InQuad).After(StayDelay + later);
            Tweens.MoveLocalY(o, o.Transform.LocalPosition.Y - Way, SlideSeconds).With(Ease.InQuad).After(StayDelay + later);
            Tweens.Fade(middle, 0, SlideSeconds * 0.4).After(StayDelay + SlideSeconds * 0.6 + later);
            Tweens.Fade(drop, 0, SlideSeconds * 0.4).After(StayDelay + SlideSeconds * 0.6 + later).OnComplete(() => o.SetActive(false));
        }
    }
}
