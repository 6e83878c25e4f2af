using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Finer forms of hair that comes close.</summary>
public sealed class RoundingTests
{
    /// <summary>A ring of eight flat pieces; each stands on points of its own, as at the seams of a texture.</summary>
    private static Mesh Ring()
    {
        static Vector3 Out(int step) => new(MathF.Cos(step * MathF.Tau / 8), 0, MathF.Sin(step * MathF.Tau / 8));
        var steps = Enumerable.Range(0, 8).SelectMany(static i => (int[])[i, i + 1, i + 1, i]).ToArray();
        return new Mesh
        {
            Name = "Hair",
            Points = [.. steps.Select(static (step, i) => Out(step) + Vector3.UnitY * (i % 4 / 2))],
            Normals = [.. steps.Select(Out)],
            Triangles = [.. Enumerable.Range(0, 8).SelectMany(static i => (int[])[i * 4, i * 4 + 2, i * 4 + 1, i * 4, i * 4 + 3, i * 4 + 2])],
            Parts = [new MeshPart(0, 24), new MeshPart(24, 24)],
            LighterForms = [new LighterForm(0.5f, [0, 2, 1, 16, 18, 17], [new MeshPart(48, 3), new MeshPart(51, 3)])],
            BoneIndices = [.. steps.Select(static (_, i) => i % 2 == 0 ? 0x04030201u : 0x05030201u)],
            BoneShares = [.. steps.Select(static _ => 0x37323C5Au)],
        };
    }

    [Fact]
    public void A_ring_of_flat_pieces_becomes_round()
    {
        var round = Rounding.Of(Ring());
        Assert.All(round.Points, static p => Assert.InRange(new Vector2(p.X, p.Z).Length(), 0.99f, 1.005f));
        Assert.All(round.BoneShares!, static s => Assert.Equal(255u, (s & 255) + (s >> 8 & 255) + (s >> 16 & 255) + (s >> 24)));
    }

    [Fact]
    public void From_afar_the_forms_of_the_file_are_drawn_as_before()
    {
        var (file, round) = (Ring(), Rounding.Of(Ring()));
        int[] all = [.. round.Triangles, .. round.LighterForms.SelectMany(static f => f.Triangles)];
        int[] Drawn(MeshPart[] parts) => [.. parts.SelectMany(p => all[p.First..(p.First + p.Count)])];
        Assert.Equal(file.Triangles.Length * 4, Drawn(round.PartsFor(0.001f)).Length);
        Assert.Equal(file.Triangles, Drawn(round.PartsFor(0.2f)));
        Assert.Equal(file.LighterForms[0].Triangles, Drawn(round.PartsFor(1)));
    }

    [Fact]
    public void Where_two_locks_meet_at_an_edge_no_slit_opens()
    {
        var wedge = new Mesh
        {
            Points = [new(0, 0, 0), new(0, 0, 1), new(1, 0, 0), new(0, 0, 0), new(0, 0, 1), new(0, -1, 0)],
            Normals = [new(0, 1, 0), new(0, 0.98f, 0.2f), new(0, 1, 0), new(-1, 0, 0), new(-0.98f, 0, -0.2f), new(-1, 0, 0)],
            Triangles = [0, 1, 2, 3, 5, 4],
            Parts = [new MeshPart(0, 6)],
            BoneIndices = new uint[6],
            BoneShares = [.. Enumerable.Repeat(255u, 6)],
        };
        Assert.Equal(2, Rounding.Of(wedge).Points.Count(static p => p is { X: > -0.1f and < 0.1f, Y: > -0.1f and < 0.1f, Z: > 0.4f and < 0.6f }));
        Assert.Single(Rounding.Of(wedge).Points.Where(static p => p is { X: > -0.1f and < 0.1f, Y: > -0.1f and < 0.1f, Z: > 0.4f and < 0.6f }).Distinct());
    }
}
