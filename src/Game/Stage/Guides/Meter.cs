using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>A bar with a heart at its end that fills while something works.</summary>
public static class Meter
{
    /// <summary>What fills; its parent is the whole bar, hidden until something fills it.</summary>
    /// <param name="parent">It moves with that.</param>
    /// <param name="fill">Its colour: "steam", "scent" or "care".</param>
    /// <param name="place">Beside the parent.</param>
    public static Image Make(SceneObject parent, string fill, Vector2 place)
    {
        var meter = Ui.Picture(parent, "spa/meter", place.X, place.Y, 190, 38).Object;
        var content = Ui.Picture(meter, $"spa/meter-{fill}", -14, 0, 150, 22);
        (content.Fill, content.FillAmount) = (Fill.FromLeft, 0);
        var end = Ui.Picture(meter, "spa/meter-end", 82, 2, 54, 56).Object;
        var red = Ui.Picture(end, "heart", 0, 1, 42, 42).Object;
        red.SetActive(false);
        end.Add<MeterHeart>(h => (h.content, h.red) = (content, red));
        meter.SetActive(false);
        return content;
    }
}
