using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Small calculations with numbers, vectors and rectangles; a rectangle is left, bottom, width, height.</summary>
public static class LumoMath
{
    public static bool IsSameSign(float a, float b) => MathF.Sign(a) == MathF.Sign(b);

    public static bool Approximately(float a, float b, float errorRange) => MathF.Abs(a - b) <= errorRange;

    public static bool Approximately(Vector2 a, Vector2 b, float errorRange) =>
        Approximately(a.X, b.X, errorRange) && Approximately(a.Y, b.Y, errorRange);

    public static bool Approximately(Vector3 a, Vector3 b, float errorRange) =>
        Approximately(a.X, b.X, errorRange) && Approximately(a.Y, b.Y, errorRange) && Approximately(a.Z, b.Z, errorRange);

    /// <summary>The same turn, from -180 to 180 degrees.</summary>
    public static float WrapAngle(float angle)
    {
        angle %= 360;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }

    /// <summary>Without <paramref name="max"/> itself, unless there is nothing else.</summary>
    public static int RandomInRange(int min, int max) => min >= max ? min : Chance.Next(min, max);

    public static float RandomInRange(float min, float max) => min >= max ? min : Chance.Between(min, max);

    /// <summary>Anywhere in the rectangle between two corners.</summary>
    public static Vector2 RandomInRange(Vector2 min, Vector2 max) => new(Between(min.X, max.X), Between(min.Y, max.Y));

    /// <summary>Anywhere in the box between two corners.</summary>
    public static Vector3 RandomInRange(Vector3 min, Vector3 max) => new(Between(min.X, max.X), Between(min.Y, max.Y), Between(min.Z, max.Z));

    private static float Between(float a, float b) => RandomInRange(MathF.Min(a, b), MathF.Max(a, b));

    public static Vector3 Divide(Vector3 a, Vector3 b) => a / b;

    public static Vector3 Divide(float a, Vector3 b) => new Vector3(a) / b;

    public static Vector4 Scale(Vector4 rect, float scale) => rect * scale;

    public static Vector4 Scale(Vector4 rect, Vector2 scale) => rect * new Vector4(scale, scale.X, scale.Y);

    /// <summary>The place by the other's place, the size by its size.</summary>
    public static Vector4 Scale(Vector4 rect, Vector4 scale) => rect * scale;

    /// <summary>Halves go to the even neighbour.</summary>
    public static Vector2 Round(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    /// <inheritdoc cref="Round(Vector2)"/>
    public static Vector3 Round(Vector3 v) => new(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z));

    /// <inheritdoc cref="Round(Vector2)"/>
    public static Vector4 Round(Vector4 rect) => new(MathF.Round(rect.X), MathF.Round(rect.Y), MathF.Round(rect.Z), MathF.Round(rect.W));
}
