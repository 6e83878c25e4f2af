using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Shows from the beginning of the throw where the wreath will close: the goal jumps with the bride's swings, and last the wreath comes in.</summary>
public sealed class WreathHerald : Component
{
    private const double GrowSeconds = 0.4, JumpSeconds = 0.16, ComeSeconds = 0.3;

    /// <summary>When the bride has her flowers up. See the clip of the throw.</summary>
    private static readonly double[] Swings = [0.8, 1.3];

    /// <summary>Of the wreath where it comes from, beside its size when it begins to close.</summary>
    private const float FarSize = 1.35f;

    /// <summary>The wreath, and below it the ring that tells the time.</summary>
    [Setting] public Image ring = null!, wreath = null!;

    public override void OnFirstFrame() => Object.SetActive(false);

    /// <param name="place">In the layer of the wreath.</param>
    /// <param name="seconds">Until the wreath begins to close.</param>
    public void Play(Vector3 place, double seconds)
    {
        (Transform.LocalPosition, Transform.LocalScale) = (place, Vector3.Zero);
        Object.SetActive(true);
        Tweens.Scale(Object, Vector3.One, GrowSeconds).With(Ease.OutBack);
        foreach (var swing in Swings) Tweens.Scale(Object, new Vector3(1.14f), JumpSeconds).With(Ease.OutSine).PingPong(2).After(swing);
        ring.Transform.LocalScale = new Vector3(WGFlowerPlayButton.Open * FarSize);
        Tweens.Scale(ring.Object, new Vector3(WGFlowerPlayButton.Open), ComeSeconds).With(Ease.OutSine).After(seconds - ComeSeconds);
        foreach (var picture in (Image[])[ring, wreath])
        {
            var colour = picture.Color;
            picture.Color = colour.WithAlpha(0);
            Tweens.Fade(picture, colour.A, ComeSeconds).After(seconds - ComeSeconds);
        }
    }
}
