using System.Numerics;
using Engine;

namespace Game.Hub;

/// <summary>Sways its object a little as the player tilts the device; without a gyroscope it rests.</summary>
public sealed class GyroscopeControl : Component
{
    private Vector3 _idle, _offset;

    /// <summary>Degrees a second.</summary>
    [Setting] public float speed = 10;

    /// <summary>How far it turns to either side, in degrees.</summary>
    [Setting] public Vector2 maxOffset = new(2.5f);

    /// <summary>The further the tilt, the faster; otherwise only its direction counts.</summary>
    [Setting] public bool UseAccleration;

    public override void OnFirstFrame() => (_idle, _offset) = (Transform.LocalEuler, default);

    public override void OnPhysicsStep()
    {
        if (Host.Platform.Attitude is not { } tilt) return;
        var way = UseAccleration ? new Vector2(-tilt.Y, -tilt.X) : new Vector2(-MathF.Sign(tilt.Y), -MathF.Sign(tilt.X));
        var offset = Vector2.Clamp(new Vector2(_offset.X, _offset.Y) + way * speed * Time.FixedStep, -maxOffset, maxOffset);
        _offset = new Vector3(offset, 0);
        Transform.LocalEuler = _idle + _offset;
    }
}
