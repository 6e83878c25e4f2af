using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds the colliders that particles met on their way through this frame.</summary>
internal static class ParticleHits
{
    private static readonly Dictionary<Collider, List<Vector3>> Points = [];

    /// <param name="particles">Those that met something end here.</param>
    /// <param name="space">The particles' own space; none for the world.</param>
    /// <param name="delta">The frame's game time.</param>
    /// <param name="report">Called for each collider.</param>
    public static void Find(List<Particle> particles, Transform? space, float delta, Action<Collider, IReadOnlyList<Vector3>> report)
    {
        foreach (ref var p in CollectionsMarshal.AsSpan(particles))
        {
            var (to, way) = (p.Position, p.Speed * delta);
            if (space is not null) (to, way) = (space.ToWorld(to), Vector3.TransformNormal(way, space.World));
            var length = way.Length();
            if (length <= 0 || !Colliders.Raycast(new Ray(to - way, way / length), out var hit, length)) continue;
            p.Life = 0;
            if (!Points.TryGetValue(hit.Collider, out var points)) Points.Add(hit.Collider, points = []);
            points.Add(hit.Point);
        }
        foreach (var (collider, points) in Points)
            if (points.Count > 0) Guard.Call((report, collider, points), static hit => hit.report(hit.collider, hit.points));
        foreach (var (collider, points) in Points)
        {
            points.Clear();
            if (collider.IsDestroyed) Points.Remove(collider);
        }
    }
}
