using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Turns without end about one axis.</summary>
public sealed class LumoTransformRotate : Component
{
    public enum AroundAxis
    {
        Non,
        X,
        Y,
        Z,
    }

    /// <summary>Degrees a second.</summary>
    [Setting] public float speed { get; set; } = 10;

    [Setting] public AroundAxis axis { get; set; } = AroundAxis.Y;

    /// <summary>Whose axis it is.</summary>
    [Setting] public TurnSpace relativeTo { get; set; } = TurnSpace.World;

    public override void OnFrame()
    {
        if (axis == AroundAxis.Non) return;
        var about = axis switch { AroundAxis.X => Vector3.UnitX, AroundAxis.Y => Vector3.UnitY, _ => Vector3.UnitZ };
        Transform.Turn(about, speed * Time.Delta, relativeTo);
    }
}
