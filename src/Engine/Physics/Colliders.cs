namespace Engine;

/// <summary>Sends rays into the whole scene.</summary>
public static class Colliders
{
    private static readonly List<Collider> Active = [];

    /// <summary>The nearest collider of the given layers.</summary>
    /// <param name="ray">In the world.</param>
    /// <param name="hit">What it met.</param>
    /// <param name="distance">How far it reaches.</param>
    /// <param name="layers">One bit for each object layer.</param>
    public static bool Raycast(Ray ray, out RayHit hit, float distance = float.PositiveInfinity, int layers = ~0)
    {
        hit = default;
        var found = false;
        foreach (var collider in Active)
        {
            if ((layers & 1 << collider.Object.Layer) == 0 || !collider.Raycast(ray, out var next, distance)) continue;
            (hit, distance, found) = (next, next.Distance, true);
        }
        return found;
    }

    /// <summary>Every collider that the ray meets, in no order.</summary>
    public static List<RayHit> RaycastAll(Ray ray, float distance = float.PositiveInfinity, int layers = ~0)
    {
        var hits = new List<RayHit>();
        foreach (var collider in Active)
            if ((layers & 1 << collider.Object.Layer) != 0 && collider.Raycast(ray, out var hit, distance)) hits.Add(hit);
        return hits;
    }

    internal static void Add(Collider collider) => Active.Add(collider);

    internal static void Remove(Collider collider) => Active.Remove(collider);

    internal static void Reset() => Active.Clear();
}
