/*
 * Converts between Euler angles in degrees and quaternions, and builds a turn from a direction.
 */
using System.Numerics;

namespace Engine;

/// <summary>Degrees and turns.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    /// <summary>
    /// Applied to a vector, Z turns first, then X, then Y; ToEuler takes apart this same order.
    /// </summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Each angle in [0, 360).</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        // Rounding can push the sine just past 1, where Asin gives NaN.
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // With X at ±90, Y and Z turn about the same axis, so Y takes both: (90, 30, 10) comes
            // back as about (90, 20, 0).
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Turn(x), Turn(y), Turn(z));
    }

    /// <summary>The turn that brings +Z to a direction and +Y near <paramref name="up"/>.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        // Looking along up leaves the cross product no length to normalize.
        x = x.LengthSquared() < 1e-8f ? Vector3.UnitX : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    private static float Turn(float radians)
    {
        var degrees = radians * ToDegrees % 360;
        // -90 becomes 270, but -0.00001 becomes 0, as adding 360 would round to 360 itself.
        return degrees < -0.0001f ? degrees + 360 : Math.Max(0, degrees);
    }
}
