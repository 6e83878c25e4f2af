using System.Numerics;

namespace Engine;

/// <summary>The six planes around what a camera sees.</summary>
internal static class Frustum
{
    public static void Read(in Matrix4x4 view, Span<Vector4> planes)
    {
        var x = new Vector4(view.M11, view.M21, view.M31, view.M41);
        var y = new Vector4(view.M12, view.M22, view.M32, view.M42);
        var z = new Vector4(view.M13, view.M23, view.M33, view.M43);
        var w = new Vector4(view.M14, view.M24, view.M34, view.M44);
        (planes[0], planes[1], planes[2], planes[3], planes[4], planes[5]) = (w + x, w - x, w + y, w - y, w + z, w - z);
        foreach (ref var plane in planes) plane /= new Vector3(plane.X, plane.Y, plane.Z).Length();
    }

    public static bool Sees(ReadOnlySpan<Vector4> planes, Vector3 center, float radius)
    {
        foreach (ref readonly var plane in planes)
            if (Vector4.Dot(plane, new Vector4(center, 1)) < -radius) return false;
        return true;
    }
}
