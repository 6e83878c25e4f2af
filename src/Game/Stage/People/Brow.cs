using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>
/// Comes down to a closed eye that laughs, whatever the clip does with it: high above, it would leave a bare, blank face. Slowly, for it doesn't twitch at a blink.
/// </summary>
internal sealed class Brow(Transform bone)
{
    private const float Seconds = 0.28f;

    /// <summary>Metres from where it rests; at the same time it comes forward, over the bulge above the eye.</summary>
    private static readonly Vector3 Low = new(0, -0.022f, 0.011f);

    private readonly Vector3 _rest = bone.LocalPosition;
    private Vector3 _byClip = bone.LocalPosition, _shown = bone.LocalPosition;
    private float _share;

    public void Follow(bool isLow)
    {
        // Clips that don't move it leave it where it was put here.
        if (bone.LocalPosition != _shown) _byClip = bone.LocalPosition;
        _share = Math.Clamp(_share + (isLow ? Time.Delta : -Time.Delta) / Seconds, 0, 1);
        var low = new Vector3(_byClip.X, MathF.Min(_byClip.Y, _rest.Y + Low.Y), MathF.Max(_byClip.Z, _rest.Z + Low.Z));
        var way = _share * _share;
        bone.LocalPosition = _shown = Vector3.Lerp(_byClip, low, way * way * (3 - 2 * way));
    }

    public void Rise()
    {
        if (bone.LocalPosition == _shown) bone.LocalPosition = _byClip;
        (_share, _shown) = (0, bone.LocalPosition);
    }
}
