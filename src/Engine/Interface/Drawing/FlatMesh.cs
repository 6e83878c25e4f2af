/*
 * Collects vertices and 16-bit triangle indices in two arrays that grow and are reused. Clear only
 * sets the counts back, so refilling takes no new memory until the content outgrows the arrays.
 * Quad and FadeOut check HasRoom and add nothing when full; before Add, Triangle and Append the
 * caller has to see to that. A span taken earlier may point to an old array after an addition, so
 * take it anew.
 */
using System.Numerics;

namespace Engine;

/// <summary>Triangles that keep their memory while their content changes.</summary>
public sealed class FlatMesh
{
    private FlatVertex[] _vertices = [];
    private ushort[] _indices = [];

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    public ReadOnlySpan<FlatVertex> Vertices => _vertices.AsSpan(0, VertexCount);

    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, IndexCount);

    public void Clear() => (VertexCount, IndexCount) = (0, 0);

    /// <summary>False when another set of corners would not fit behind 16-bit indices.</summary>
    public bool HasRoom(int vertices) => VertexCount + vertices <= ushort.MaxValue;

    public int Add(Vector2 at, Vector2 texturePoint, uint color)
    {
        // Doubling, 4, 8, 16 and so on, keeps copying rare while corners are added singly.
        if (VertexCount == _vertices.Length) Array.Resize(ref _vertices, Math.Max(4, VertexCount * 2));
        _vertices[VertexCount] = new FlatVertex(new Vector3(at, 0), texturePoint, color);
        return VertexCount++;
    }

    public void Triangle(int a, int b, int c)
    {
        Reserve(3);
        _indices[IndexCount++] = (ushort)a;
        _indices[IndexCount++] = (ushort)b;
        _indices[IndexCount++] = (ushort)c;
    }

    public void Quad(Vector2 min, Vector2 max, Vector2 textureMin, Vector2 textureMax, uint color)
    {
        if (!HasRoom(4)) return;
        // The corners go round from min over max.X and max to max.Y; FadeOut relies on this order.
        var first = Add(min, textureMin, color);
        Add(new Vector2(max.X, min.Y), new Vector2(textureMax.X, textureMin.Y), color);
        Add(max, textureMax, color);
        Add(new Vector2(min.X, max.Y), new Vector2(textureMin.X, textureMax.Y), color);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>The rectangle that was added last fades out up to these corners.</summary>
    public void FadeOut(Vector2 min, Vector2 max)
    {
        if (!HasRoom(4)) return;
        // The last four vertices have to be those of a Quad.
        var (inner, outer) = (VertexCount - 4, VertexCount);
        for (var i = 0; i < 4; i++)
        {
            var corner = _vertices[inner + i];
            Add(new Vector2(i is 0 or 3 ? min.X : max.X, i < 2 ? min.Y : max.Y), corner.TexturePoint, Fade(corner.Color, 0));
        }
        for (var i = 0; i < 4; i++)
        {
            // Side 3 runs from corner 3 back to corner 0. Each side gets two triangles between
            // inner and outer edge.
            var next = (i + 1) % 4;
            Triangle(inner + i, outer + i, outer + next);
            Triangle(inner + i, outer + next, inner + next);
        }
    }

    /// <summary>Takes over another mesh, moved by a matrix and faded.</summary>
    public void Append(FlatMesh other, in Matrix4x4 place, float alpha)
    {
        var first = VertexCount;
        if (first + other.VertexCount > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(first + other.VertexCount, _vertices.Length * 2));
        for (var i = 0; i < other.VertexCount; i++)
        {
            ref readonly var v = ref other._vertices[i];
            _vertices[first + i] = new FlatVertex(Vector3.Transform(v.Position, place), v.TexturePoint, Fade(v.Color, alpha));
        }
        VertexCount += other.VertexCount;
        Reserve(other.IndexCount);
        // The other mesh counts from 0, so after 10 vertices its index 2 becomes 12.
        for (var i = 0; i < other.IndexCount; i++) _indices[IndexCount++] = (ushort)(first + other._indices[i]);
    }

    /// <summary>
    /// Alpha sits in the top byte and adding 0.5 rounds it: 0x80 at 0.5 gives 64.5, cut to 64,
    /// which is 0x40.
    /// </summary>
    internal static uint Fade(uint color, float alpha) =>
        alpha >= 1 ? color : (color & 0xFFFFFF) | (uint)((color >> 24) * Math.Max(alpha, 0) + 0.5f) << 24;

    private void Reserve(int more)
    {
        if (IndexCount + more > _indices.Length) Array.Resize(ref _indices, Math.Max(IndexCount + more, _indices.Length * 2));
    }
}
