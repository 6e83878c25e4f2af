using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>Reads the meshes of a model file; the pieces of one mesh become parts, each with a material.</summary>
internal sealed class ModelMeshes(GltfFile file)
{
    private readonly Dictionary<(int, int), Mesh> _made = [];

    /// <param name="index">Of the mesh in the file.</param>
    /// <param name="skin">Its skin, -1 for stiff ones.</param>
    public Mesh Get(int index, int skin)
    {
        if (_made.TryGetValue((index, skin), out var known)) return known;
        var about = file.At("meshes", index);
        JsonElement[] pieces = [.. about.GetProperty("primitives").EnumerateArray()];
        var counts = Array.ConvertAll(pieces, p => file.At("accessors", Attribute(p, "POSITION")).GetProperty("count").GetInt32());
        var triangles = new List<int>();
        var parts = new List<MeshPart>();
        for (int i = 0, first = 0; i < pieces.Length; first += counts[i++])
        {
            var corners = pieces[i].TryGetProperty("indices", out var list) ? file.Indices(list.GetInt32()) : [.. Enumerable.Range(0, counts[i])];
            parts.Add(new MeshPart(triangles.Count, corners.Length));
            triangles.AddRange(corners.Select(c => c + first));
        }
        return _made[(index, skin)] = new Mesh
        {
            Name = GltfFile.Text(about, "name"),
            Points = Join(pieces, counts, "POSITION", file.Vectors)!,
            Normals = Join(pieces, counts, "NORMAL", file.Vectors),
            TexturePoints = Join(pieces, counts, "TEXCOORD_0", file.TexturePoints),
            SecondTexturePoints = Join(pieces, counts, "TEXCOORD_1", file.TexturePoints),
            Colors = Join(pieces, counts, "COLOR_0", a => file.Bytes(a, 255), uint.MaxValue),
            BoneIndices = Join(pieces, counts, "JOINTS_0", a => file.Bytes(a, 1)),
            BoneShares = Join(pieces, counts, "WEIGHTS_0", a => file.Bytes(a, 255)),
            Triangles = [.. triangles],
            Parts = [.. parts],
            BindPoses = skin < 0 ? [] : file.Matrices(GltfFile.Int(file.At("skins", skin), "inverseBindMatrices")),
            Shapes = ReadShapes(about, pieces, counts),
        };
    }

    private static int Attribute(JsonElement piece, string name) => GltfFile.Int(piece.GetProperty("attributes"), name, -1);

    /// <summary>One column for all pieces; those that lack it get a plain value.</summary>
    private static T[]? Join<T>(JsonElement[] pieces, int[] counts, string name, Func<int, T[]> read, T missing = default) where T : struct
    {
        if (Array.TrueForAll(pieces, p => Attribute(p, name) < 0)) return null;
        var all = new T[counts.Sum()];
        for (int i = 0, first = 0; i < pieces.Length; first += counts[i++])
        {
            if (Attribute(pieces[i], name) is >= 0 and var accessor) read(accessor).CopyTo(all, first);
            else all.AsSpan(first, counts[i]).Fill(missing);
        }
        return all;
    }

    private MeshShape[] ReadShapes(JsonElement about, JsonElement[] pieces, int[] counts)
    {
        var count = pieces.Max(static p => p.TryGetProperty("targets", out var targets) ? targets.GetArrayLength() : 0);
        var names = about.TryGetProperty("extras", out var extras) && extras.TryGetProperty("targetNames", out var list)
            ? list.EnumerateArray().Select(static n => n.GetString()!).ToList() : [];
        var shapes = new MeshShape[count];
        for (var s = 0; s < count; s++)
        {
            var (points, moves) = (new List<int>(), new List<Vector3>());
            for (int i = 0, first = 0; i < pieces.Length; first += counts[i++])
            {
                if (!pieces[i].TryGetProperty("targets", out var targets) || !targets[s].TryGetProperty("POSITION", out var accessor)) continue;
                var (rows, values) = file.SparseVectors(accessor.GetInt32());
                points.AddRange(rows.Select(r => r + first));
                moves.AddRange(values);
            }
            shapes[s] = new MeshShape(s < names.Count ? names[s] : $"shape_{s}", [.. points], [.. moves]);
        }
        return shapes;
    }
}
