using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The soft shadow of cream on the skin around it: without it the cream would be as flat as paper. It bends with the face.</summary>
public sealed class CreamShade : Component
{
    /// <summary>In metres: between skin and shadow, how far it reaches, and half of the way between two points of the cream.</summary>
    private const float Above = 0.0012f, Reach = 0.019f, Gap = 0.003f;

    /// <summary>Light comes from above.</summary>
    private static readonly Vector3 Fall = new(0, 0.0045f, 0);

    /// <summary>Drawn after the skin.</summary>
    private const int AfterSkin = 2990;

    private static readonly Color Tint = Color.Hex("#8E3022");

    /// <summary>Of 255.</summary>
    private const float Strength = 165;
    private const uint White = 0xFFFFFF;

    /// <summary>Cream that sinks into the skin throws no shadow any more: by what share of its shape that is over.</summary>
    private const float Gone = 0.15f;

    [Setting] public SkinnedRenderer cream = null!, shade = null!;

    /// <summary>The cream's shape that takes it away.</summary>
    [Setting] public int goes;

    /// <param name="cream">Is seen or not, and goes in the end, and its shadow with it.</param>
    /// <param name="person">Whose face it is on.</param>
    /// <param name="goes">The shape that takes it away.</param>
    public static void Below(SkinnedRenderer cream, LumoRoleEntity person, int goes)
    {
        var skin = person.Object.GetAllInChildren<SkinnedRenderer>().Find(static r => r.Material?.Shader == "Head");
        if (skin?.Mesh is not { Normals: { } normals } head || cream.Mesh is not { } heap) return;
        var near = heap.Bounds;
        var (low, high) = (near.Min - new Vector3(Reach), near.Max + new Vector3(Reach));
        var shades = Array.ConvertAll(head.Points, point =>
        {
            var at = point + Fall;
            if (Vector3.Clamp(at, low, high) != at) return White;
            var dark = 1 - Math.Clamp((DistanceTo(heap.Points, at) - Gap) / Reach, 0, 1);
            return White | (uint)(Strength * dark * dark) << 24;
        });
        var triangles = new List<int>();
        for (var i = 0; i < head.Triangles.Length; i += 3)
        {
            var corners = head.Triangles.AsSpan(i, 3);
            if (Math.Max(shades[corners[0]], Math.Max(shades[corners[1]], shades[corners[2]])) > White) triangles.AddRange(corners);
        }
        var mesh = new Mesh
        {
            Name = "Shade",
            Points = [.. head.Points.Select((point, i) => point + normals[i] * Above)],
            Colors = shades,
            Triangles = [.. triangles],
            Parts = [new MeshPart(0, triangles.Count)],
            BoneIndices = head.BoneIndices,
            BoneShares = head.BoneShares,
            BindPoses = head.BindPoses,
            Hinges = head.Hinges,
            Hands = head.Hands,
        };
        var shade = new SceneObject("Shade", cream.Object.Parent!).Add<SkinnedRenderer>(r =>
        {
            (r.Mesh, r.Bones, r.RootBone) = (mesh, skin.Bones, skin.RootBone);
            r.SharedMaterial = new Material("Baked") { Color = Tint.WithAlpha(0), Queue = AfterSkin };
        });
        shade.Object.Add<CreamShade>(s => (s.cream, s.shade, s.goes) = (cream, shade, goes));
    }

    public override void OnAfterFrame()
    {
        var left = cream.Material!.Color.A * MathF.Max(0, 1 - cream.GetShape(goes) / 100 / Gone);
        if (left != shade.Color.A) shade.Color = Tint.WithAlpha(left);
    }

    private static float DistanceTo(Vector3[] points, Vector3 place)
    {
        var nearest = float.MaxValue;
        foreach (var point in points) nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, place));
        return MathF.Sqrt(nearest);
    }
}
