namespace Zelvora.Kernel;

public static class GeomUtils
{
    /// <summary>The same turn between -360 and 360 degrees, both included.</summary>
    public static float ClampDegrees(float angle)
    {
        if (MathF.Abs(angle) <= 360) return angle;
        var rest = angle % 360;
        return rest == 0 ? MathF.CopySign(360, angle) : rest;
    }
}
