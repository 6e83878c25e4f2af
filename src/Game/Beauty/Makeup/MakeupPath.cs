using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>
/// The way of a brush along the middle of something on a face: from its right end to its left one, or where its middle is bare, as between brows
/// and between whiskers on the cheeks, outwards on each side. A beard's goes around the mouth, from the chin to the ears. It moves as the face does.
/// </summary>
internal sealed class MakeupPath
{
    /// <summary>In degrees: the last place around the head that is still seen from before a face; and the last one around the mouth, before the ears.</summary>
    private const int Last = 60, LastAroundMouth = 100;

    /// <summary>The same to both sides of what counts as the middle: brows begin right beside it.</summary>
    private const int Middle = 2;

    /// <summary>In metres behind the foremost place: what lies deeper, as a beard does below the chin, no brush reaches from before.</summary>
    private const float Reach = 0.014f;

    /// <summary>Above the head's bone.</summary>
    private const float MouthHeight = 0.066f;

    private readonly SkinnedRenderer _part;
    private readonly bool _isAroundMouth;
    private readonly Vector3[] _points;
    private readonly List<int> _right = [], _left = [];

    /// <param name="part">Brows, lashes, a beard.</param>
    /// <param name="head">The bone.</param>
    /// <param name="tool">What goes along it.</param>
    public MakeupPath(SkinnedRenderer part, Transform head, MakeupTool tool)
    {
        (_part, _isAroundMouth, _points) = (part, tool.IsAroundMouth, new Vector3[part.Mesh!.Points.Length]);
        part.BakePoints(_points);
        var seen = Array.ConvertAll(_points, p => head.ToLocal(part.Transform.ToWorld(p)));
        IsPair = tool.IsPair || MiddleAt(seen, 0, Middle) < 0;
        var (step, last) = (tool.Step, _isAroundMouth ? LastAroundMouth : Last);
        for (var degrees = IsPair ? step : -last; degrees <= last; degrees += step)
        {
            if (MiddleAt(seen, degrees, step / 2) is >= 0 and var left) _left.Add(left);
            if (IsPair && MiddleAt(seen, -degrees, step / 2) is >= 0 and var right) _right.Add(right);
        }
    }

    public bool IsPair { get; }

    /// <summary>From the chin to a place on the face, as an angle around the mouth; above 0 on the left side.</summary>
    public static float AroundMouth(Vector3 seen) => MathF.Atan2(seen.X, MouthHeight - seen.Y);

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
    private int MiddleAt(Vector3[] seen, int degrees, int reach)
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

        bool IsInDirection(Vector3 point) =>
            MathF.Abs(float.RadiansToDegrees(_isAroundMouth ? AroundMouth(point) : MathF.Atan2(point.X, point.Z)) - degrees) <= reach;

        float FromAxis(Vector3 point) => _isAroundMouth ? point.Z : new Vector2(point.X, point.Z).Length();
    }
}
