/*
 * Gathers the canvases from the world's roots and keeps the sorted list until the world's
 * structure version changes or Forget is called, as a canvas does when its order is set.
 */
namespace Engine;

/// <summary>The active canvases in drawing order.</summary>
internal static class Canvases
{
    private static readonly List<Canvas> Sorted = [];
    private static readonly List<Canvas> Found = [];
    private static int _structure = -1;

    public static List<Canvas> All
    {
        get
        {
            if (_structure == World.StructureVersion) return Sorted;
            _structure = World.StructureVersion;
            Found.Clear();
            Sorted.Clear();
            foreach (var root in World.Roots) root.Collect(Found);
            foreach (var canvas in Found)
                if (canvas.IsActiveAndEnabled) Insert(canvas);
            return Sorted;
        }
    }

    public static void Forget() => _structure = -1;

    /// <summary>
    /// Steps back only past higher orders, so equal ones stay as found: a new 5 goes between 5 and
    /// 10.
    /// </summary>
    private static void Insert(Canvas canvas)
    {
        var at = Sorted.Count;
        while (at > 0 && Sorted[at - 1].Order > canvas.Order) at--;
        Sorted.Insert(at, canvas);
    }
}
