using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Game.Stage;

/// <summary>What a knife leaves of a cake's parts: a wedge is gone, from the middle to the edge.</summary>
internal sealed class CakeCut
{
    /// <summary>Pearls, bows, shells and treats up to this size are gone as a whole or stay as a whole.</summary>
    private const float Small = 0.14f;

    /// <summary>How thick the icing lies around the dough.</summary>
    private const float Icing = 0.008f;

    /// <summary>The part of the dough's picture that shows layers, from the foot up; above it lies cream.</summary>
    private const float Layers = 0.66f;

    /// <summary>Light in the depth of the cut.</summary>
    private const float Dim = 0.45f;

    private const float Touching = 1e-5f;

    /// <summary>Both sides of the wedge look into it.</summary>
    private readonly Vector3 _first, _last;

    /// <param name="direction">Of the wedge's middle, in degrees from the front to the right of whoever looks at it.</param>
    /// <param name="width">Of the wedge, in degrees.</param>
    public CakeCut(float direction, float width) => (_first, _last) = (Across(direction - width / 2), -Across(direction + width / 2));

    private static Vector3 Across(float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector3(cosine, 0, -sine);
    }

    private bool IsGone(Vector3 point) => Vector3.Dot(point, _first) > 0 && Vector3.Dot(point, _last) > 0;

    /// <summary>Takes the wedge out of something that lies around the cake's middle.</summary>
    public void Open(MeshRenderer thing) => thing.Mesh = Without(thing.Mesh!).Make();

    /// <summary>The same for a tier, whose inside shows.</summary>
    public void Open(MeshRenderer tier, Texture dough)
    {
        var rest = Without(tier.Mesh!, out var first, out var last);
        var inside = new MeshDraft(new Mesh { Name = "Dough", Points = [], Normals = [], Colors = [], Triangles = [], Parts = [] });
        Close(rest, inside, first, _first);
        Close(rest, inside, last, _last);
        tier.Mesh = rest.Make();
        var renderer = new SceneObject("Dough", tier.Object).Add<MeshRenderer>();
        renderer.Mesh = inside.Make();
        renderer.Material = tier.Material!.Copy();
        renderer.Material.Texture = dough;
    }

    private MeshDraft Without(Mesh mesh) => Without(mesh, out _, out _);

    /// <param name="mesh">What is cut.</param>
    /// <param name="first">Points of its surface along the wedge's first side.</param>
    /// <param name="last">The same for the other side.</param>
    private MeshDraft Without(Mesh mesh, out List<int> first, out List<int> last)
    {
        var (draft, pieces) = (new MeshDraft(mesh), FindPieces(mesh));
        (first, last) = ([], []);
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var corners = mesh.Triangles.AsSpan(i, 3);
            var piece = pieces[corners[0]];
            if (piece.Radius * 2 < Small)
            {
                if (!IsGone(piece.Center)) draft.Fill(corners);
                continue;
            }
            List<int> whole = [.. corners];
            draft.Fill(CollectionsMarshal.AsSpan(Beside(draft, whole, -_first, first)));
            draft.Fill(CollectionsMarshal.AsSpan(Beside(draft, Beside(draft, whole, _first, []), -_last, last)));
        }
        first.RemoveAll(p => Vector3.Dot(draft[p], _last) <= 0);
        return draft;
    }

    /// <summary>What of a flat shape lies on the side of a plane to which it looks.</summary>
    private static List<int> Beside(MeshDraft draft, List<int> shape, Vector3 plane, List<int> onPlane)
    {
        var kept = new List<int>();
        for (var i = 0; i < shape.Count; i++)
        {
            var (a, b) = (shape[i], shape[(i + 1) % shape.Count]);
            var (here, there) = (Vector3.Dot(draft[a], plane), Vector3.Dot(draft[b], plane));
            if (here >= 0) kept.Add(a);
            if (here >= 0 == there >= 0 || MathF.Abs(here - there) < Touching) continue;
            kept.Add(draft.Between(a, b, here / (here - there)));
            onPlane.Add(kept[^1]);
        }
        return kept;
    }

    /// <summary>For each point the box around everything that it hangs together with.</summary>
    private static Bounds[] FindPieces(Mesh mesh)
    {
        int[] leaders = [.. Enumerable.Range(0, mesh.Points.Length)];
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            for (var k = 1; k < 3; k++) leaders[Leader(mesh.Triangles[i + k])] = Leader(mesh.Triangles[i]);
        var boxes = Enumerable.Range(0, leaders.Length).GroupBy(Leader).ToDictionary(static g => g.Key, g => Bounds.Around([.. g.Select(p => mesh.Points[p])]));
        return [.. Enumerable.Range(0, leaders.Length).Select(p => boxes[Leader(p)])];

        int Leader(int point)
        {
            while (leaders[point] != point) point = leaders[point] = leaders[leaders[point]];
            return point;
        }
    }

    /// <summary>A side of the wedge: layers of dough, and around them the icing.</summary>
    /// <param name="tier">Takes the icing.</param>
    /// <param name="inside">Takes the dough.</param>
    /// <param name="edge">The tier's surface there, from its foot to the middle of its top.</param>
    /// <param name="normal">To where the side looks.</param>
    private static void Close(MeshDraft tier, MeshDraft inside, List<int> edge, Vector3 normal)
    {
        if (edge.Count < 2) return;
        var (foot, top) = (edge.Min(p => tier[p].Y), edge.Max(p => tier[p].Y));
        var middle = new Vector3(0, foot, 0);
        var width = edge.Max(p => Away(tier[p]));
        // So that the triangles look to where the side does.
        var order = MathF.Sign(Vector3.Dot(Vector3.Cross(tier[edge[0]] - middle, Vector3.UnitY), normal));
        edge.Sort((a, b) => order * Slope(tier[a]).CompareTo(Slope(tier[b])));
        var depth = Dough(middle);
        (int Outer, int Inner, int Dough)? before = null;
        foreach (var point in edge)
        {
            var place = tier[point];
            var below = place + Vector3.Normalize(middle - place) * Icing;
            var now = (Outer: tier.Add(place, normal, point), Inner: tier.Add(below, normal, point), Dough: Dough(below));
            if (before is { } last)
            {
                tier.Fill(last.Outer, now.Outer, now.Inner, last.Inner);
                inside.Fill(depth, last.Dough, now.Dough);
            }
            before = now;
        }

        float Slope(Vector3 point) => MathF.Atan2(point.Y - foot, Away(point));

        int Dough(Vector3 point)
        {
            var away = Away(point);
            var light = float.Lerp(Dim, 1, away / width);
            var picture = new Vector2(away / width, (point.Y - foot) / (top - foot) * Layers);
            return inside.Add(point, Lit(normal), picture, new Color(light, light * 0.95f, light * 0.9f).ToBytes());
        }
    }

    /// <summary>Both sides take the light from the front: the one that looks away from the sun would be of another dough.</summary>
    private static Vector3 Lit(Vector3 normal) => Vector3.Normalize(normal * 0.4f + new Vector3(0, 0.3f, 1));

    private static float Away(Vector3 point) => new Vector2(point.X, point.Z).Length();
}
