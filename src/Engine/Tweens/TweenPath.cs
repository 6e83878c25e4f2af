using System.Numerics;

namespace Engine;

/// <summary>A line through points, measured so that equal shares are equal ways.</summary>
internal sealed class TweenPath
{
    private readonly IReadOnlyList<Vector3> _points;
    private readonly float[] _reached;

    public TweenPath(IReadOnlyList<Vector3> points)
    {
        _points = points;
        _reached = new float[points.Count];
        for (var i = 1; i < points.Count; i++) _reached[i] = _reached[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    /// <summary>More points, so that the way leads softly through those given.</summary>
    public static List<Vector3> Soften(IReadOnlyList<Vector3> points)
    {
        const int Steps = 12;
        var soft = new List<Vector3>();
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var (a, b) = (points[i], points[i + 1]);
            // The way leaves each point as the line between its neighbours runs.
            var (leaving, arriving) = ((b - points[Math.Max(0, i - 1)]) / 2, (points[Math.Min(i + 2, points.Count - 1)] - a) / 2);
            for (var k = 0; k < Steps; k++)
            {
                var t = (float)k / Steps;
                var (t2, t3) = (t * t, t * t * t);
                soft.Add((2 * t3 - 3 * t2 + 1) * a + (t3 - 2 * t2 + t) * leaving + (3 * t2 - 2 * t3) * b + (t3 - t2) * arriving);
            }
        }
        if (points.Count > 0) soft.Add(points[^1]);
        return soft;
    }

    public Vector3 At(float share)
    {
        var way = share * _reached[^1];
        var i = 1;
        while (i < _points.Count - 1 && _reached[i] < way) i++;
        if (i >= _points.Count) return _points[0];
        var leg = _reached[i] - _reached[i - 1];
        return Vector3.Lerp(_points[i - 1], _points[i], leg <= 0 ? 1 : (way - _reached[i - 1]) / leg);
    }
}
