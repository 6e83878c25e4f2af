/*
 * Turns each piece of a picture into triangles, leaving out what the fill amount hides. Add draws
 * a piece whole, skips it, cuts it straight or hands it to AddSector for a radial fill. Straight
 * cuts are measured across the whole picture, so pieces added one by one share the same cutting
 * line. Texture coordinates are cut in the same proportion, so the picture is cropped, not
 * squeezed.
 */
using System.Numerics;

namespace Engine;

/// <summary>Adds the pieces of a picture to a mesh, cut where the fill amount ends.</summary>
internal readonly struct FilledShape(FlatMesh mesh, Box whole, Fill fill, float amount, bool clockwise, uint color)
{
    public void Add(Vector2 min, Vector2 max, Vector2 textureMin, Vector2 textureMax)
    {
        // Dropping pieces without width or height also keeps the divisions by max - min from
        // dividing by zero.
        if (min.X >= max.X || min.Y >= max.Y || !mesh.HasRoom(16)) return;
        if (fill == Fill.Whole || amount >= 1) mesh.Quad(min, max, textureMin, textureMax, color);
        else if (amount <= 0) return;
        else if (fill == Fill.Radial) AddSector(min, max, textureMin, textureMax);
        else
        {
            var size = whole.Max - whole.Min;
            // With a whole from 0 to 100, filled from the left by 0.3, the limit is X = 30, and a
            // piece from 20 to 60 keeps 20 to 30, the first quarter of its texture.
            var limit = fill switch
            {
                Fill.FromLeft => new Box(min, max with { X = whole.Min.X + size.X * amount }),
                Fill.FromRight => new Box(min with { X = whole.Max.X - size.X * amount }, max),
                Fill.FromBottom => new Box(min, max with { Y = whole.Min.Y + size.Y * amount }),
                _ => new Box(min with { Y = whole.Max.Y - size.Y * amount }, max),
            };
            var cut = limit.Shared(new Box(min, max));
            if (cut.IsEmpty) return;
            var perUnit = (textureMax - textureMin) / (max - min);
            mesh.Quad(cut.Min, cut.Max, textureMin + (cut.Min - min) * perUnit, textureMin + (cut.Max - min) * perUnit, color);
        }
    }

    /// <summary>A fan from the middle, with a corner wherever the hand passes one.</summary>
    private void AddSector(Vector2 min, Vector2 max, Vector2 textureMin, Vector2 textureMax)
    {
        var middle = (whole.Min + whole.Max) / 2;
        var half = (max - min) / 2;
        // The fan needs its centre inside the piece, so a piece that doesn't contain the picture's
        // middle turns around its own.
        if (middle.X <= min.X || middle.X >= max.X || middle.Y <= min.Y || middle.Y >= max.Y) middle = (min + max) / 2;
        var perUnit = (textureMax - textureMin) / (max - min);
        // The angle from straight up to the upper right corner, 45 degrees for a square; the other
        // corners follow by symmetry.
        var corner = MathF.Atan2(half.X, half.Y);
        Span<float> stops = [0, corner, MathF.PI - corner, MathF.PI + corner, MathF.Tau - corner, MathF.Tau];
        var end = amount * MathF.Tau;
        var centre = Corner(middle, min, textureMin, perUnit);
        var last = -1;
        foreach (var stop in stops)
        {
            // The last stop is pulled back to the end angle: a square filled by 0.25 gets edge
            // points at 0, 45 and 90 degrees, thus two triangles.
            var angle = Math.Min(stop, end);
            var direction = new Vector2(MathF.Sin(angle) * (clockwise ? 1 : -1), MathF.Cos(angle));
            // The hand ends at whichever side it meets first; the tiny minimum avoids dividing by
            // zero when it points straight along an axis.
            var reach = Math.Min(half.X / Math.Max(MathF.Abs(direction.X), 1e-6f), half.Y / Math.Max(MathF.Abs(direction.Y), 1e-6f));
            var edge = Corner(Vector2.Clamp(middle + direction * reach, min, max), min, textureMin, perUnit);
            if (last >= 0) mesh.Triangle(centre, last, edge);
            last = edge;
            if (stop >= end) break;
        }
    }

    private int Corner(Vector2 at, Vector2 min, Vector2 textureMin, Vector2 perUnit) => mesh.Add(at, textureMin + (at - min) * perUnit, color);
}
