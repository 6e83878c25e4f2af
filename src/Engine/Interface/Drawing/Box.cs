/*
 * Computes with upright rectangles for clipping, batching and hit tests; corners may be the wrong
 * way round, which counts as empty.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle between two corners.</summary>
internal readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public static readonly Box Everything = new(new Vector2(float.MinValue), new Vector2(float.MaxValue));

    public bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;

    /// <summary>
    /// Edges that only meet don't overlap, while Contains counts the edge in: boxes from 0 to 10
    /// and from 10 to 20 don't overlap, yet both contain 10.
    /// </summary>
    public bool Overlaps(in Box other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    /// <summary>
    /// Without a common part Min ends up beyond Max, which IsEmpty reports: 0 to 5 with 8 to 9
    /// gives 8 to 5.
    /// </summary>
    public Box Shared(in Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public Box Joined(in Box other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public static Box Around(ReadOnlySpan<FlatVertex> vertices)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var v in vertices) (min, max) = (Vector3.Min(min, v.Position), Vector3.Max(max, v.Position));
        return new Box(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
    }

    /// <summary>Around a rectangle after a matrix has moved it.</summary>
    public static Box Around(Vector2 min, Vector2 max, in Matrix4x4 place)
    {
        // All four corners, since a turn can make any of them the outermost.
        var a = Vector2.Transform(min, place);
        var b = Vector2.Transform(max, place);
        var c = Vector2.Transform(new Vector2(min.X, max.Y), place);
        var d = Vector2.Transform(new Vector2(max.X, min.Y), place);
        return new Box(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
