using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>
/// The way of a brush along the middle of something on a face: from its right end to its left one, or where its middle is bare, as between brows
/// and between whiskers on the cheeks, outwards on each side. It moves as the face does.
/// </summary>
internal sealed class MakeupPath
{
    /// <summary>In degrees around the head: from one place to the next, and the last one that is still seen from before a face.</summary>
    private const int Step = 10, Last = 60;

    /// <summary>The same to both sides of what counts as the middle: brows begin right beside it.</summary>
    private const int Middle = 2;

    /// <summary>In metres behind the foremost place: what lies deeper, as a beard does below the chin, no brush reaches from before.</summary>
    private const float Reach = 0.014f;

    private readonly SkinnedRenderer _part;
    private readonly Vector3[] _points;
    private readonly List<int> _right = [], _left = [];

    /// <param name="part">Brows, lashes, a beard.</param>
    /// <param name="head">The bone.</param>
    /// <param name="isPair">Outwards on each side, whatever its middle is.</param>
    public MakeupPath(SkinnedRenderer part, Transform head, bool isPair)
    {
        (_part, _points) = (part, new Vector3[part.Mesh!.Points.Length]);
        part.BakePoints(_points);
        var seen = Array.ConvertAll(_points, p => head.ToLocal(part.Transform.ToWorld(p)));
        IsPair = isPair || MiddleAt(seen, 0, Middle) < 0;
        for (var degrees = IsPair ? Step : -Last; degrees <= Last; degrees += Step)
        {
            if (MiddleAt(seen, degrees, Step / 2) is >= 0 and var left) _left.Add(left);
            if (IsPair && MiddleAt(seen, -degrees, Step / 2) is >= 0 and var right) _right.Add(right);
        }
    }

    public bool IsPair { get; }

    /// <summary>Taken off, or too far from the front to be painted, it has none.</summary>
    public bool IsThere => !_part.IsDestroyed && _left.Count > 0 && (!IsPair || _right.Count > 0);

    /// <summary>The place in the world after a share of the way.</summary>
    public Vector3 At(float share, bool isRight)
    {
        var way = isRight ? _right : _left;
        var at = Math.Clamp(share, 0, 1) * (way.Count - 1);
        var next = (int)MathF.Ceiling(at);
        _part.BakePoints(_points);
        return _part.Transform.ToWorld(Vector3.Lerp(_points[way[next]], _points[way[Math.Max(0, next - 1)]], next - at));
    }

    /// <summary>The point nearest to the middle of all that lie in one direction from the head's axis; below 0 where none do.</summary>
    private static int MiddleAt(Vector3[] seen, int degrees, int reach)
    {
        var front = 0f;
        foreach (var point in seen)
            if (IsInDirection(point)) front = MathF.Max(front, FromAxis(point));
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var point in seen)
            if (IsThere(point)) (sum, count) = (sum + point, count + 1);
        var (nearest, found) = (float.MaxValue, -1);
        for (var i = 0; count > 0 && i < seen.Length; i++)
        {
            var far = Vector3.DistanceSquared(seen[i], sum / count);
            if (far < nearest && IsThere(seen[i])) (nearest, found) = (far, i);
        }
        return found;

        bool IsThere(Vector3 point) => IsInDirection(point) && FromAxis(point) > front - Reach;

        bool IsInDirection(Vector3 point) => MathF.Abs(float.RadiansToDegrees(MathF.Atan2(point.X, point.Z)) - degrees) <= reach;

        static float FromAxis(Vector3 point) => new Vector2(point.X, point.Z).Length();
    }
}
