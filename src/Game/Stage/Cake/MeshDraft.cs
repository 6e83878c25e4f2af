using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>The points of a mesh, and others between them, for triangles that are chosen anew.</summary>
internal sealed class MeshDraft(Mesh mesh)
{
    private readonly List<Vector3> _points = [.. mesh.Points], _normals = [.. mesh.Normals!];
    private readonly List<Vector2> _texture = [.. mesh.TexturePoints ?? new Vector2[mesh.Points.Length]];
    private readonly List<uint> _colors = [.. mesh.Colors!];
    private readonly List<int> _triangles = [];

    public Vector3 this[int point] => _points[point];

    public int Add(Vector3 point, Vector3 normal, Vector2 texture, uint color)
    {
        _points.Add(point);
        _normals.Add(normal);
        _texture.Add(texture);
        _colors.Add(color);
        return _points.Count - 1;
    }

    /// <summary>A point with the icing of another one, seen from another side.</summary>
    public int Add(Vector3 point, Vector3 normal, int like) => Add(point, normal, _texture[like], _colors[like]);

    public int Between(int a, int b, float share) => Add(
        Vector3.Lerp(_points[a], _points[b], share),
        Vector3.Normalize(Vector3.Lerp(_normals[a], _normals[b], share)),
        Vector2.Lerp(_texture[a], _texture[b], share),
        _colors[share < 0.5f ? a : b]);

    /// <param name="corners">Of a flat shape without dents.</param>
    public void Fill(params ReadOnlySpan<int> corners)
    {
        for (var i = 2; i < corners.Length; i++) _triangles.AddRange(corners[0], corners[i - 1], corners[i]);
    }

    public Mesh Make() => new()
    {
        Name = mesh.Name,
        Points = [.. _points],
        Normals = [.. _normals],
        TexturePoints = [.. _texture],
        Colors = [.. _colors],
        Triangles = [.. _triangles],
        Parts = [new MeshPart(0, _triangles.Count)],
    };
}
