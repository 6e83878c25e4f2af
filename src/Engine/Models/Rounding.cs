using System.Numerics;

namespace Engine;

/// <summary>
/// Makes four triangles of each, whose new points lie on the curve that the normals tell of. An outline that fills the screen stays round that way,
/// though no file is larger; what the file holds becomes the first lighter form.
/// </summary>
internal sealed class Rounding
{
    /// <summary>How far a side bulges at most, as a share of its length: what bends more is a fold and stays sharp.</summary>
    private const float Most = 0.12f;

    private readonly Mesh _mesh;
    private readonly Dictionary<(int, int), int> _middles = [];
    private readonly List<(int From, int To)> _sides = [];
    private readonly int[] _corners;

    private Rounding(Mesh mesh)
    {
        (_mesh, _corners) = (mesh, new int[mesh.Triangles.Length * 4]);
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            ((ReadOnlySpan<int>)[a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]).CopyTo(_corners.AsSpan(i * 4));
        }
    }

    /// <param name="mesh">With normals and without shapes.</param>
    public static Mesh Of(Mesh mesh)
    {
        var rounding = new Rounding(mesh);
        // The graphics library counts points no further.
        return mesh.Points.Length + rounding._sides.Count > ushort.MaxValue ? mesh : rounding.Finer();
    }

    private int Middle(int a, int b)
    {
        var side = a < b ? (a, b) : (b, a);
        if (_middles.TryGetValue(side, out var known)) return known;
        _sides.Add(side);
        return _middles[side] = _mesh.Points.Length + _sides.Count - 1;
    }

    private Mesh Finer()
    {
        var bulges = Bulges();
        var points = With(_mesh.Points, static (a, b) => (a + b) / 2);
        for (var i = 0; i < bulges.Length; i++) points[_mesh.Points.Length + i] += bulges[i];
        (uint Bones, uint Shares)[] follow = [.. _sides.Select(Follow)];
        return new Mesh
        {
            Name = _mesh.Name,
            Points = points,
            Normals = With(_mesh.Normals!, static (a, b) => a + b == Vector3.Zero ? a : Vector3.Normalize(a + b)),
            TexturePoints = _mesh.TexturePoints is { } texture ? With(texture, static (a, b) => (a + b) / 2) : null,
            SecondTexturePoints = _mesh.SecondTexturePoints is { } second ? With(second, static (a, b) => (a + b) / 2) : null,
            Colors = _mesh.Colors is { } colors ? With(colors, Mix) : null,
            BoneIndices = [.. _mesh.BoneIndices!, .. follow.Select(static f => f.Bones)],
            BoneShares = [.. _mesh.BoneShares!, .. follow.Select(static f => f.Shares)],
            Triangles = _corners,
            Parts = Array.ConvertAll(_mesh.Parts, static p => new MeshPart(p.First * 4, p.Count * 4)),
            LighterForms = [new LighterForm(bulges.Max(static b => b.Length()), _mesh.Triangles, Behind(_mesh.Parts)), .. _mesh.LighterForms.Select(f => f with { Parts = Behind(f.Parts) })],
            BindPoses = _mesh.BindPoses,
            Hinges = _mesh.Hinges,
            Hands = _mesh.Hands,
        };
    }

    private MeshPart[] Behind(MeshPart[] parts) => Array.ConvertAll(parts, p => p with { First = p.First + _corners.Length });

    private T[] With<T>(T[] values, Func<T, T, T> between) => [.. values, .. _sides.Select(side => between(values[side.From], values[side.To]))];

    /// <summary>Where two surfaces meet, each with normals of its own, both sides take the same way, or a slit would open.</summary>
    private Vector3[] Bulges()
    {
        var (points, normals) = (_mesh.Points, _mesh.Normals!);
        var first = new Dictionary<Vector3, int>();
        var places = new int[points.Length];
        for (var i = 0; i < points.Length; i++) places[i] = first.TryGetValue(points[i], out var same) ? same : first[points[i]] = i;
        var ways = new Dictionary<(int, int), (Vector3 Sum, int Count)>();
        (int, int) Place((int From, int To) side) => (Math.Min(places[side.From], places[side.To]), Math.Max(places[side.From], places[side.To]));
        foreach (var side in _sides)
        {
            var (along, a, b) = (points[side.To] - points[side.From], normals[side.From], normals[side.To]);
            var way = (Vector3.Dot(along, b) * b - Vector3.Dot(along, a) * a) / 8;
            if (way.Length() > along.Length() * Most) way = Vector3.Zero;
            var (sum, count) = ways.GetValueOrDefault(Place(side));
            ways[Place(side)] = (sum + way, count + 1);
        }
        return [.. _sides.Select(side => ways[Place(side)]).Select(static w => w.Sum / w.Count)];
    }

    private static uint Mix(uint a, uint b) => (a & b) + ((a ^ b) >> 1 & 0x7F7F7F7F);

    /// <summary>The four bones that matter most to both ends.</summary>
    private (uint Bones, uint Shares) Follow((int From, int To) side)
    {
        var (one, other) = ((Bones: _mesh.BoneIndices![side.From], Shares: _mesh.BoneShares![side.From]), (Bones: _mesh.BoneIndices[side.To], Shares: _mesh.BoneShares[side.To]));
        if (one == other) return one;
        Span<int> pulls = stackalloc int[256];
        pulls.Clear();
        for (var k = 0; k < 32; k += 8)
        {
            pulls[(int)(one.Bones >> k & 255)] += (int)(one.Shares >> k & 255);
            pulls[(int)(other.Bones >> k & 255)] += (int)(other.Shares >> k & 255);
        }
        Span<int> most = stackalloc int[4], held = stackalloc int[4];
        for (var i = 0; i < 4; i++)
        {
            for (var k = 0; k < 64; k += 8)
            {
                var bone = (int)((k < 32 ? one.Bones >> k : other.Bones >> (k - 32)) & 255);
                if (pulls[bone] > held[i]) (most[i], held[i]) = (bone, pulls[bone]);
            }
            pulls[most[i]] = 0;
        }
        var all = held[0] + held[1] + held[2] + held[3];
        for (var i = 1; i < 4; i++) held[i] = held[i] * 255 / all;
        held[0] = 255 - held[1] - held[2] - held[3];
        return (Pack(most), Pack(held));
    }

    private static uint Pack(Span<int> four) => (uint)(four[0] | four[1] << 8 | four[2] << 16 | four[3] << 24);
}
