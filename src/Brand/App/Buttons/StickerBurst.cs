/*
 * Builds its stickers as soon as it is created, sends each outwards from the centre with a turn
 * and a late fade, and then destroys its own object. Nothing has to be called or cleaned up by
 * whoever instantiates the template. All movement ignores the time scale, so it also runs while
 * the game's time stands still.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Little stickers that fly apart and fade; gone by itself after a second.</summary>
public sealed class StickerBurst : Component
{
    public const string TemplatePath = "particle_getfree";

    private const int Count = 14;
    private const double Seconds = 0.9;

    /// <summary>Turned by this angle from one to the next, stickers never line up.</summary>
    private const float GoldenAngle = 2.4f;

    private static readonly string[] Forms = ["fly-heart", "fly-star", "fly-dot"];
    private static readonly Color[] Colors = [Color.Hex("#FF8FB1"), Color.Hex("#FFD166"), Color.Hex("#7FD8BE"), Color.Hex("#A99BF0")];

    public override void OnCreated()
    {
        for (var i = 0; i < Count; i++)
        {
            // Size and form both repeat every three: hearts are 22, stars 32, dots 42.
            var size = 22 + i % 3 * 10;
            var sticker = Parts.Picture(Object, "Sticker", Forms[i % Forms.Length], Vector2.Zero, new Vector2(size));
            sticker.Color = Colors[i % Colors.Length];
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            // Distances run 110, 136, 162, 188, in step with the four colours.
            var way = 110 + i % 4 * 26;
            Tweens.MoveAnchored(sticker.Object, new Vector2(cos, sin) * way, Seconds).With(Ease.OutQuart).IgnoringTimeScale();
            Tweens.RotateLocal(sticker.Object, new Vector3(0, 0, cos * 120), Seconds).With(Ease.OutQuad).IgnoringTimeScale();
            Tweens.Fade(sticker, 0, Seconds / 2).After(Seconds / 2).IgnoringTimeScale();
        }
        // Moves nothing: it only serves as a clock that ends with the flight.
        Tweens.Value(0, 1, Seconds, static _ => { }, Object).IgnoringTimeScale().OnComplete(() => SceneObject.Destroy(Object));
    }
}
