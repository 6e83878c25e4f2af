using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The soft shadow on hair of what lies there: a skin over the nearest locks, the darker the nearer they are.</summary>
/// <param name="reach">How far from things their shadow ends, in metres.</param>
internal sealed class ContactShadow(float reach)
{
    /// <summary>Between hair and shadow.</summary>
    private const float Above = 0.002f;

    /// <summary>Drawn after all hair.</summary>
    private const int AfterHair = 3001;

    private static readonly Vector2 Middle = new(0.5f);

    private readonly List<Vector3> _points = [];
    private readonly List<Vector2> _shades = [];
    private readonly List<int> _triangles = [];

    /// <param name="hair">What the shadow falls on.</param>
    /// <param name="points">Its points, as the shadow's object is going to see them.</param>
    /// <param name="measure">The way from such a point to what lies there; below 0 inside.</param>
    public void FallOn(Mesh hair, Vector3[] points, Func<Vector3, float> measure)
    {
        var (first, corners) = (_points.Count, hair.Triangles);
        for (var i = 0; i < points.Length; i++)
        {
            _points.Add(points[i] + (hair.Normals?[i] ?? Vector3.Zero) * Above);
            _shades.Add(Middle + Vector2.UnitX * Math.Clamp(measure(points[i]) / reach, 0, 1) / 2);
        }
        for (var i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (first + corners[i], first + corners[i + 1], first + corners[i + 2]);
            if (Math.Min(_shades[a].X, Math.Min(_shades[b].X, _shades[c].X)) < 1) _triangles.AddRange([a, b, c]);
        }
    }

    public SceneObject AddTo(SceneObject head)
    {
        var mesh = new Mesh { Name = "Shadow", Points = [.. _points], TexturePoints = [.. _shades], Triangles = [.. _triangles], Parts = [new MeshPart(0, _triangles.Count)] };
        var shadow = new SceneObject("Shadow", head);
        shadow.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterial) = (mesh, new Material("Shadow") { Color = Color.Hex("#4A2014").WithAlpha(0.3f), Queue = AfterHair }));
        return shadow;
    }
}
