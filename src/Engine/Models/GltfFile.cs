using System.Buffers.Binary;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>A binary glTF 2.0 file: its description and its columns of numbers.</summary>
internal sealed class GltfFile : IDisposable
{
    private readonly JsonDocument _document;
    private readonly byte[] _file;
    private readonly int _data;

    public GltfFile(byte[] file)
    {
        _file = file;
        if (file.Length < 20 || BinaryPrimitives.ReadUInt32LittleEndian(file) != 0x46546C67) throw new InvalidDataException("This is no binary glTF file");
        var length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(12));
        _document = JsonDocument.Parse(file.AsMemory(20, length));
        _data = 20 + length + 8;
    }

    public JsonElement Root => _document.RootElement;

    public void Dispose() => _document.Dispose();

    public IEnumerable<JsonElement> All(string list) => Root.TryGetProperty(list, out var items) ? items.EnumerateArray() : [];

    public JsonElement At(string list, int index) => Root.GetProperty(list)[index];

    public byte[] ViewBytes(int view)
    {
        var (start, length, _) = View(view);
        return _file.AsSpan(start, length).ToArray();
    }

    private (int Start, int Length, int Stride) View(int index)
    {
        var view = At("bufferViews", index);
        return (_data + Int(view, "byteOffset"), Int(view, "byteLength"), Int(view, "byteStride"));
    }

    public static int Int(JsonElement at, string name, int missing = 0) => at.TryGetProperty(name, out var value) ? value.GetInt32() : missing;

    public static string Text(JsonElement at, string name) => at.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";

    public static bool Flag(JsonElement at, string name) => at.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.True;

    public static float[]? Numbers(JsonElement at, string name) =>
        at.TryGetProperty(name, out var value) ? [.. value.EnumerateArray().Select(static n => n.GetSingle())] : null;

    /// <summary>All numbers of a column, normalised ones as shares of one.</summary>
    public float[] Floats(int accessor)
    {
        var about = At("accessors", accessor);
        var parts = PartsOf(about);
        var values = new float[about.GetProperty("count").GetInt32() * parts];
        if (about.TryGetProperty("bufferView", out var view))
            Read(view.GetInt32(), Int(about, "byteOffset"), Int(about, "componentType"), Flag(about, "normalized"), parts, values);
        if (about.TryGetProperty("sparse", out _)) ApplySparse(about, parts, values);
        return values;
    }

    /// <summary>Only the rows that a sparse column names; a full column gives its rows that aren't zero.</summary>
    public (int[] Rows, Vector3[] Values) SparseVectors(int accessor)
    {
        var about = At("accessors", accessor);
        if (about.TryGetProperty("sparse", out var sparse) && !about.TryGetProperty("bufferView", out _))
        {
            var (rows, values) = ReadSparse(about, sparse, 3);
            return (rows, Vectors(values));
        }
        var all = Vectors(Floats(accessor));
        int[] moved = [.. Enumerable.Range(0, all.Length).Where(i => all[i] != Vector3.Zero)];
        return (moved, Array.ConvertAll(moved, i => all[i]));
    }

    private void ApplySparse(JsonElement about, int parts, float[] values)
    {
        var (rows, changed) = ReadSparse(about, about.GetProperty("sparse"), parts);
        for (var i = 0; i < rows.Length; i++) Array.Copy(changed, i * parts, values, rows[i] * parts, parts);
    }

    private (int[] Rows, float[] Values) ReadSparse(JsonElement about, JsonElement sparse, int parts)
    {
        var count = sparse.GetProperty("count").GetInt32();
        var (where, what) = (sparse.GetProperty("indices"), sparse.GetProperty("values"));
        var rows = new float[count];
        Read(Int(where, "bufferView"), Int(where, "byteOffset"), Int(where, "componentType"), false, 1, rows);
        var values = new float[count * parts];
        Read(Int(what, "bufferView"), Int(what, "byteOffset"), Int(about, "componentType"), Flag(about, "normalized"), parts, values);
        return (Array.ConvertAll(rows, static r => (int)r), values);
    }

    public int[] Indices(int accessor) => Array.ConvertAll(Floats(accessor), static f => (int)f);

    public Vector3[] Vectors(int accessor) => Vectors(Floats(accessor));

    private static Vector3[] Vectors(float[] f)
    {
        var vectors = new Vector3[f.Length / 3];
        for (var i = 0; i < vectors.Length; i++) vectors[i] = new Vector3(f[i * 3], f[i * 3 + 1], f[i * 3 + 2]);
        return vectors;
    }

    /// <summary>The file counts texture rows from the top, the engine from the bottom.</summary>
    public Vector2[] TexturePoints(int accessor)
    {
        var f = Floats(accessor);
        var points = new Vector2[f.Length / 2];
        for (var i = 0; i < points.Length; i++) points[i] = new Vector2(f[i * 2], 1 - f[i * 2 + 1]);
        return points;
    }

    public Matrix4x4[] Matrices(int accessor)
    {
        var f = Floats(accessor);
        var matrices = new Matrix4x4[f.Length / 16];
        for (var i = 0; i < matrices.Length; i++) matrices[i] = Matrix(f.AsSpan(i * 16, 16));
        return matrices;
    }

    /// <summary>Column after column for column vectors is the same as row after row for row vectors.</summary>
    public static Matrix4x4 Matrix(ReadOnlySpan<float> f) => new(
        f[0], f[1], f[2], f[3], f[4], f[5], f[6], f[7], f[8], f[9], f[10], f[11], f[12], f[13], f[14], f[15]);

    /// <summary>Rows of four small numbers, packed with the first in the lowest byte.</summary>
    public uint[] Bytes(int accessor, float scale)
    {
        var (f, parts) = (Floats(accessor), PartsOf(At("accessors", accessor)));
        var packed = new uint[f.Length / parts];
        for (var i = 0; i < packed.Length; i++)
            for (var k = 0; k < 4; k++)
                packed[i] |= (uint)Math.Clamp(MathF.Round((k < parts ? f[i * parts + k] : 1) * scale), 0, 255) << (k * 8);
        return packed;
    }

    private static int PartsOf(JsonElement accessor) => accessor.GetProperty("type").GetString() switch
    {
        "SCALAR" => 1,
        "VEC2" => 2,
        "VEC3" => 3,
        "MAT4" => 16,
        _ => 4,
    };

    private void Read(int view, int offset, int type, bool normalized, int parts, float[] values)
    {
        var (start, _, stride) = View(view);
        var size = type switch { 5120 or 5121 => 1, 5122 or 5123 => 2, _ => 4 };
        if (stride == 0) stride = size * parts;
        var scale = !normalized ? 1 : type switch { 5120 => 1 / 127f, 5121 => 1 / 255f, 5122 => 1 / 32767f, 5123 => 1 / 65535f, _ => 1 };
        for (var i = 0; i < values.Length; i++)
        {
            var at = _file.AsSpan(start + offset + i / parts * stride + i % parts * size);
            values[i] = scale * type switch
            {
                5120 => (sbyte)at[0],
                5121 => at[0],
                5122 => BinaryPrimitives.ReadInt16LittleEndian(at),
                5123 => BinaryPrimitives.ReadUInt16LittleEndian(at),
                5125 => BinaryPrimitives.ReadUInt32LittleEndian(at),
                _ => BinaryPrimitives.ReadSingleLittleEndian(at),
            };
        }
    }
}
