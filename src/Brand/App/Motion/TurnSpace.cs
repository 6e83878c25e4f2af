using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Whose axes a turn follows.</summary>
public enum TurnSpace
{
    World,
    Self,
}

public static class Turning
{
    public static void Turn(this Transform transform, Vector3 axis, float degrees, TurnSpace space)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, degrees * Angles.ToRadians);
        if (space == TurnSpace.World) transform.Rotation = Quaternion.Normalize(turn * transform.Rotation);
        else transform.LocalRotation = Quaternion.Normalize(transform.LocalRotation * turn);
    }
}
