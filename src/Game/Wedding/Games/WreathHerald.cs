using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Shows from the beginning of the throw where the wreath will close: the goal and a pale wreath jump with the bride's swings, and last the wreath gets its colours: now!</summary>
public sealed class WreathHerald : Component
{
    private const double GrowSeconds = 0.4, JumpSeconds = 0.16, ComeSeconds = 0.3;

    /// <summary>When the bride has her flowers up. See the clip of the throw.</summary>
    private static readonly double[] Swings = [0.8, 1.3];

    /// <summary>How much of the wreath is to be seen while there is nothing to do but wait.</summary>
    private const float Pale = 0.4f;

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
        ring.Transform.LocalScale = new Vector3(WGFlowerPlayButton.Open);
        foreach (var picture in (Image[])[ring, wreath])
        {
            var colour = picture.Color;
            picture.Color = colour.WithAlpha(colour.A * Pale);
            Tweens.Fade(picture, colour.A, ComeSeconds).After(seconds - ComeSeconds);
        }
    }
}
