using System.Numerics;

namespace Engine;

/// <summary>Finds the topmost element under a point of the screen.</summary>
internal static class HitTest
{
    /// <summary>Nothing to press is smaller for the finger than 48 pixels in a window 720 high, however small it looks.</summary>
    private const float LeastSize = 48 * InterfaceSpace.Height / 720;

    public static SceneObject? At(Vector2 screen)
    {
        var canvases = Canvases.All;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (At(canvases[i], screen) is { } found) return found;
        return null;
    }

    private static SceneObject? At(Canvas canvas, Vector2 screen)
    {
        var point = canvas.ToWorld(screen);
        if (point is null) return null;
        var elements = canvas.Content.Elements;
        for (var i = elements.Length - 1; i >= 0; i--)
        {
            ref readonly var element = ref elements[i];
            if (!element.CatchesTouches || !element.Clip.Contains(new Vector2(point.Value.X, point.Value.Y))) continue;
            if (element.Graphic.IsDestroyed || !Contains(element.Graphic, point.Value)) continue;
            return element.Graphic.Object;
        }
        return null;
    }

    private static bool Contains(Graphic graphic, Vector3 world)
    {
        // The view runs along Z, so a turned element is met where the pointer's line crosses its plane.
        var (rect, place) = (graphic.Rect, graphic.Transform.World);
        var determinant = place.M11 * place.M22 - place.M12 * place.M21;
        if (MathF.Abs(determinant) < 1e-12f) return false;
        var (x, y) = (world.X - place.M41, world.Y - place.M42);
        var local = new Vector2(x * place.M22 - y * place.M21, y * place.M11 - x * place.M12) / determinant;
        var room = new Vector2(graphic.TouchRoom);
        if ((rect.Size.X < LeastSize || rect.Size.Y < LeastSize) && PointerDelivery.Handles(graphic.Object, PointerEventKind.Click))
            room = Vector2.Max(room, (new Vector2(LeastSize) - rect.Size) / 2);
        return new Box(rect.Min - room, rect.Max + room).Contains(local);
    }
}
