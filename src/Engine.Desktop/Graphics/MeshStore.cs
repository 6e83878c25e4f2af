using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Meshes on the graphics processor: points by themselves, since shapes change them, everything else beside them.</summary>
internal sealed unsafe class MeshStore
{
    private const int SignedByte = 0x1400;

    private readonly List<Entry> _entries = [default];
    private readonly Stack<int> _free = new();

    private record struct Entry(uint Array, uint Points, uint Details, uint Indices);

    [StructLayout(LayoutKind.Sequential)]
    private record struct Detail(uint Normal, Vector2 TexturePoint, uint Color, Vector2 SecondTexturePoint, uint Bones, uint Shares);

    public int Create(Mesh mesh)
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint points;
        fixed (Vector3* data = PointsOf(mesh)) points = Rlgl.LoadVertexBuffer(data, CountOf(mesh) * sizeof(Vector3), mesh.Shapes.Length > 0);
        Attribute(0, 3, Rlgl.FLOAT, false, sizeof(Vector3), 0);
        uint details;
        fixed (Detail* data = DetailsOf(mesh)) details = Rlgl.LoadVertexBuffer(data, CountOf(mesh) * sizeof(Detail), false);
        Attribute(2, 3, SignedByte, true, sizeof(Detail), 0);
        Attribute(1, 2, Rlgl.FLOAT, false, sizeof(Detail), 4);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Detail), 12);
        Attribute(5, 2, Rlgl.FLOAT, false, sizeof(Detail), 16);
        Attribute(7, 4, Rlgl.UNSIGNED_BYTE, false, sizeof(Detail), 24);
        Attribute(8, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Detail), 28);
        uint indices = 0;
        if (IsIndexed(mesh))
            fixed (ushort* data = Array.ConvertAll(mesh.Triangles, static i => (ushort)i)) indices = Rlgl.LoadVertexBufferElement(data, mesh.Triangles.Length * 2, false);
        Rlgl.DisableVertexArray();
        var entry = new Entry(array, points, details, indices);
        if (_free.TryPop(out var handle))
        {
            _entries[handle] = entry;
            return handle;
        }
        _entries.Add(entry);
        return _entries.Count - 1;
    }

    internal static void Attribute(uint index, int parts, int type, bool normalized, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>The graphics library draws with 16-bit indices; larger meshes get a point for each corner.</summary>
    private static bool IsIndexed(Mesh mesh) => mesh.Points.Length <= ushort.MaxValue;

    private static int CountOf(Mesh mesh) => IsIndexed(mesh) ? mesh.Points.Length : mesh.Triangles.Length;

    private static Vector3[] PointsOf(Mesh mesh) => IsIndexed(mesh) ? mesh.Points : Array.ConvertAll(mesh.Triangles, i => mesh.Points[i]);

    private static Detail[] DetailsOf(Mesh mesh)
    {
        var details = new Detail[CountOf(mesh)];
        for (var i = 0; i < details.Length; i++)
        {
            var k = IsIndexed(mesh) ? i : mesh.Triangles[i];
            details[i] = new Detail(
                Pack(mesh.Normals?[k] ?? Vector3.UnitY), mesh.TexturePoints?[k] ?? default, mesh.Colors?[k] ?? uint.MaxValue,
                mesh.SecondTexturePoints?[k] ?? default, mesh.BoneIndices?[k] ?? 0, mesh.BoneShares?[k] ?? 0);
        }
        return details;
    }

    private static uint Pack(Vector3 normal) => Pack(normal.X) | Pack(normal.Y) << 8 | Pack(normal.Z) << 16;

    private static uint Pack(float part) => (byte)(sbyte)MathF.Round(Math.Clamp(part, -1, 1) * 127);

    public void UpdatePoints(int handle, Mesh mesh)
    {
        fixed (Vector3* data = PointsOf(mesh)) Rlgl.UpdateVertexBuffer(_entries[handle].Points, data, CountOf(mesh) * sizeof(Vector3), 0);
    }

    public void Draw(int handle, MeshPart part)
    {
        var entry = _entries[handle];
        Rlgl.EnableVertexArray(entry.Array);
        if (entry.Indices != 0) Rlgl.DrawVertexArrayElements(part.First, part.Count, null);
        else Rlgl.DrawVertexArray(part.First, part.Count);
    }

    public void Free(int handle)
    {
        var entry = _entries[handle];
        Rlgl.UnloadVertexArray(entry.Array);
        Rlgl.UnloadVertexBuffer(entry.Points);
        Rlgl.UnloadVertexBuffer(entry.Details);
        if (entry.Indices != 0) Rlgl.UnloadVertexBuffer(entry.Indices);
        _entries[handle] = default;
        _free.Push(handle);
    }
}
