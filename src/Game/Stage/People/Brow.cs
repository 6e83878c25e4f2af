using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>Comes down to an eye that closes, whatever the clip does with it: high above, it would leave a bare, blank face. In a blink it only dips.</summary>
internal sealed class Brow(Transform bone)
{
    /// <summary>Seconds in which the larger part of the way is done.</summary>
    private const float Down = 0.20f, Up = 0.10f;

    /// <summary>Metres from where it rests; at the same time it comes forward, over the bulge above the eye.</summary>
    private static readonly Vector3 Low = new(0, -0.022f, 0.011f);

    private readonly Vector3 _rest = bone.LocalPosition;
    private Vector3 _byClip = bone.LocalPosition, _shown = bone.LocalPosition;
    private float _share;

    public void Follow(bool isLow)
    {
        // Clips that don't move it leave it where it was put here.
        if (bone.LocalPosition != _shown) _byClip = bone.LocalPosition;
        _share = isLow ? 1 - (1 - _share) * MathF.Exp(-Time.Delta / Down) : _share * MathF.Exp(-Time.Delta / Up);
        var low = new Vector3(_byClip.X, MathF.Min(_byClip.Y, _rest.Y + Low.Y), MathF.Max(_byClip.Z, _rest.Z + Low.Z));
        bone.LocalPosition = _shown = Vector3.Lerp(_byClip, low, _share);
    }

    public void Rise()
    {
        if (bone.LocalPosition == _shown) bone.LocalPosition = _byClip;
        (_share, _shown) = (0, bone.LocalPosition);
    }
}
