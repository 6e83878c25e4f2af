using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Something soft was given something new: it is pressed down at once, springs up a little too high and comes to rest.</summary>
public static class Squash
{
    /// <summary>The curve is drawn in frames.</summary>
    private const float Frames = 16, PressedUntil = 3, HighestAt = 7;

    private const float Pressed = 0.88f, Highest = 1.06f;

    /// <summary>Of film, as everything that is drawn here.</summary>
    public const double FrameSeconds = 1 / 24d;

    /// <param name="o">Keeps its foot where it is; rests at its own size.</param>
    /// <param name="late">Frames; for what stands on top and follows.</param>
    /// <param name="share">Of the whole movement: less for what is less soft.</param>
    public static void Play(SceneObject o, int late = 0, float share = 1)
    {
        Tweens.Cancel(o);
        Tweens.Value(1, Frames, (Frames - 1) * FrameSeconds, frame => o.Transform.LocalScale = Vector3.Lerp(Vector3.One, SizeAt(frame), share), o).After(late * FrameSeconds);
    }

    /// <summary>What it loses in height it gains in width.</summary>
    public static Vector3 SizeAt(float frame)
    {
        var height = frame switch
        {
            <= PressedUntil => float.Lerp(1, Pressed, Easing.Of(Ease.OutQuad, frame / PressedUntil)),
            <= HighestAt => float.Lerp(Pressed, Highest, Easing.Of(Ease.InOutSine, (frame - PressedUntil) / (HighestAt - PressedUntil))),
            < Frames => float.Lerp(Highest, 1, Easing.Of(Ease.InOutSine, (frame - HighestAt) / (Frames - HighestAt))),
            _ => 1,
        };
        var width = 1 / MathF.Sqrt(height);
        return new Vector3(width, height, width);
    }
}
