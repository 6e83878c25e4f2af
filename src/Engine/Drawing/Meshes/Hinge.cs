using System.Numerics;

namespace Engine;

/// <summary>
/// An elbow, a wrist or a knee. Points that two bones share sink into a strong bend; half-way between the two a third one keeps it round. Its pose follows
/// those of the mesh's own bones.
/// </summary>
/// <param name="Upper">The bone above it.</param>
/// <param name="Lower">The bone below it.</param>
/// <param name="Joint">Where they meet, at rest.</param>
/// <param name="Along">The limb's direction, at rest.</param>
public readonly record struct Hinge(int Upper, int Lower, Vector3 Joint, Vector3 Along)
{
    /// <summary>The pose half-way between those of its two bones. Bend and twist are halved each for itself: half of both at once would point aside, and with it the elbow.</summary>
    internal Matrix4x4 PoseBetween(in Matrix4x4 upper, in Matrix4x4 lower)
    {
        var (size, turn) = SizeAndTurn(upper);
        var (_, other) = SizeAndTurn(lower);
        var whole = Quaternion.Inverse(turn) * other;
        var axis = Vector3.Normalize(Along * size);
        var around = new Quaternion(axis * Vector3.Dot(axis, new Vector3(whole.X, whole.Y, whole.Z)), whole.W);
        var twist = around.LengthSquared() > 1e-6f ? Quaternion.Normalize(around) : Quaternion.Identity;
        var half = Half(whole * Quaternion.Inverse(twist)) * Half(twist);
        var pose = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(turn * half);
        pose.Translation = (Vector3.Transform(Joint, upper) + Vector3.Transform(Joint, lower)) / 2 - Vector3.TransformNormal(Joint, pose);
        return pose;
    }

    private static Quaternion Half(Quaternion turn) => Quaternion.Lerp(Quaternion.Identity, turn, 0.5f);

    /// <summary>Gives the third bone its part of each point that the two share; false if there are none.</summary>
    /// <param name="middle">Its index.</param>
    internal bool Take(uint[] bones, uint[] shares, int middle)
    {
        var any = false;
        for (var i = 0; i < bones.Length; i++)
        {
            var (upper, lower) = (Place(bones[i], shares[i], Upper), Place(bones[i], shares[i], Lower));
            if (upper < 0 || lower < 0) continue;
            any = true;
            var (above, below) = (shares[i] >> upper & 255, shares[i] >> lower & 255);
            var (kept, given) = above > below ? (upper, lower) : (lower, upper);
            var part = Math.Min(above, below);
            bones[i] = bones[i] & ~(255u << given) | (uint)middle << given;
            shares[i] = shares[i] & ~(255u << kept | 255u << given) | (Math.Max(above, below) - part) << kept | part * 2 << given;
        }
        return any;
    }

    internal static int Place(uint bones, uint shares, int bone)
    {
        for (var k = 0; k < 32; k += 8)
            if ((bones >> k & 255) == bone && (shares >> k & 255) > 0) return k;
        return -1;
    }

    internal static (Vector3 Size, Quaternion Turn) SizeAndTurn(in Matrix4x4 m)
    {
        Vector3 x = new(m.M11, m.M12, m.M13), y = new(m.M21, m.M22, m.M23), z = new(m.M31, m.M32, m.M33);
        var size = Vector3.Max(new Vector3(x.Length(), y.Length(), z.Length()), new Vector3(1e-9f)); // whoever pops up begins at no size at all
        if (m.GetDeterminant() < 0) size.X = -size.X; // seen in a mirror
        (x, y, z) = (x / size.X, y / size.Y, z / size.Z);
        return (size, Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }
}
