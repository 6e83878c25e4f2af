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
