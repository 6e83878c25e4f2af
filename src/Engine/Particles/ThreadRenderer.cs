using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Thin round threads, such as jets of water: strips that turn to the viewer, all drawn at once. Whoever owns them gives their points anew.</summary>
public sealed class ThreadRenderer : Renderer
{
    private readonly List<ThreadPoint> _points = [];
    private FlatVertex[] _corners = [];
    private ushort[] _indices = [];

    /// <summary>Its left and right edges are those of a thread.</summary>
    [Setting] public Texture? Texture { get; set; }

    public void Clear() => _points.Clear();

    /// <summary>Goes on from the point before, unless a thread begins there.</summary>
    public void Add(in ThreadPoint point) => _points.Add(point);

    internal override Mesh? MeshToDraw => null;

    internal override bool DrawsItself => _points.Count > 1;

    internal override (Vector3 Center, float Radius) Extent => (Transform.Position, float.PositiveInfinity);

    internal override void DrawFor(in Matrix4x4 view, Vector3 right, Vector3 up)
    {
        var points = CollectionsMarshal.AsSpan(_points);
        if (_corners.Length < points.Length * 2) (_corners, _indices) = (new FlatVertex[points.Length * 4], new ushort[points.Length * 12]);
        var (toViewer, used) = (Vector3.Cross(right, up), 0);
        for (var i = 0; i < points.Length; i++)
        {
            ref readonly var p = ref points[i];
            var isLast = i == points.Length - 1 || points[i + 1].Begins;
            var way = points[isLast ? i : i + 1].Place - points[p.Begins ? i : i - 1].Place;
            var across = Vector3.Cross(way, toViewer);
            // One that comes straight at the viewer is a dot, whichever way it lies.
            var side = (across.LengthSquared() > 1e-12f ? Vector3.Normalize(across) : right) * (p.Width / 2);
            var color = p.Color.ToBytes();
            (_corners[i * 2], _corners[i * 2 + 1]) =
                (new FlatVertex(p.Place - side, new Vector2(0, p.Row), color), new FlatVertex(p.Place + side, new Vector2(1, p.Row), color));
            if (isLast) continue;
            for (var k = 0; k < 6; k++) _indices[used++] = (ushort)(i * 2 + (k < 3 ? k : 6 - k));
        }
        Host.Platform.Graphics.DrawTriangles(
            _corners.AsSpan(0, points.Length * 2), _indices.AsSpan(0, used), (Texture ?? ParticleShape.Soft).Handle, view, null, behindThings: true);
    }
}
