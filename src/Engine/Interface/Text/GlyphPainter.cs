/*
 * Turns a glyph's outline into a picture of coverage. Paint collects the lines, finds their
 * bounds, and lets AddLine and AddSpan note in each row where coverage changes; a running sum then
 * makes these changes into coverage. Widen and Soften work on the finished picture, in this order,
 * so an outline can fade as well. The list of lines is shared and refilled by every call, so calls
 * must not overlap.
 */
using System.Numerics;

namespace Engine;

/// <summary>Paints glyphs as coverage, 0 to 1 a pixel, row 0 at the bottom; widened for outlines, softened for shadows.</summary>
internal static class GlyphPainter
{
    private static readonly List<(Vector2 From, Vector2 To)> Lines = [];

    public static GlyphPicture Paint(in GlyphKey key)
    {
        var (widen, soften) = (key.Widen, key.Soften);
        Lines.Clear();
        key.Face.Outline(key.Glyph, key.Pixels, key.Quarter / 4f, Lines);
        // Twice, a little apart: what both cover counts once.
        if (key.Bold > 0) key.Face.Outline(key.Glyph, key.Pixels, (key.Quarter + key.Bold) / 4f, Lines);
        if (Lines.Count == 0) return GlyphPicture.Empty;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (from, to) in Lines) (min, max) = (Vector2.Min(min, Vector2.Min(from, to)), Vector2.Max(max, Vector2.Max(from, to)));
        // Widen spreads by its radius and Soften by up to soften + 1 pixels, so this margin just
        // holds both.
        var room = widen + soften + 1;
        var (left, bottom) = ((int)MathF.Floor(min.X) - room, (int)MathF.Floor(min.Y) - room);
        var (width, height) = ((int)MathF.Ceiling(max.X) + room - left, (int)MathF.Ceiling(max.Y) + room - bottom);
        var coverage = new float[width * height + 1];
        var corner = new Vector2(left, bottom);
        // Moving the corner to zero leaves no negative coordinates, so the casts to int below
        // round down.
        foreach (var (from, to) in Lines) AddLine(coverage, width, from - corner, to - corner);
        var sum = 0f;
        for (var i = 0; i < width * height; i++)
        {
            // The sum runs on across rows. Closed contours go up as much as down in a row, so it
            // returns to zero, but for rounding, before the next begins.
            sum += coverage[i];
            // The sign depends on the direction of the contour. Where the two copies of a bold
            // glyph overlap the sum reaches 2 and counts as 1.
            coverage[i] = Math.Min(MathF.Abs(sum), 1);
        }
        if (widen > 0) coverage = Widen(coverage, width, height, widen);
        if (soften > 0) coverage = Soften(coverage, width, height, (soften + 1) / 2);
        return new GlyphPicture(left, bottom, width, height, coverage);
    }

    /// <summary>
    /// Notes how much each pixel right of the line gains or loses; adding the row up from the left then gives the covered part.
    /// </summary>
    private static void AddLine(float[] coverage, int width, Vector2 from, Vector2 to)
    {
        // A level line covers no height, and the slope would divide by zero.
        if (from.Y == to.Y) return;
        var sign = from.Y < to.Y ? 1f : -1f;
        if (sign < 0) (from, to) = (to, from);
        var slope = (to.X - from.X) / (to.Y - from.Y);
        var x = from.X;
        for (var row = (int)from.Y; row < to.Y; row++)
        {
            // The part of the line's height within this row: from 1.25 to 2.5, row 1 gets 0.75 and
            // row 2 gets 0.5.
            var height = Math.Min(row + 1, to.Y) - Math.Max(row, from.Y);
            var next = x + slope * height;
            var (x0, x1) = x < next ? (x, next) : (next, x);
            AddSpan(coverage.AsSpan(row * width), x0, x1, sign * height);
            x = next;
        }
    }

    private static void AddSpan(Span<float> row, float x0, float x1, float area)
    {
        var first = (int)x0;
        var last = (int)MathF.Ceiling(x1);
        if (last <= first + 1)
        {
            // From x 2.2 to 2.6 with area 1 the middle is 2.4: pixel 2 gets 0.6 and pixel 3 the
            // other 0.4, so the sum is full from there on.
            var left = area * (1 - ((x0 + x1) / 2 - first));
            row[first] += left;
            row[first + 1] += area - left;
            return;
        }
        // The share of the line's height that lies left of each pixel's right edge, squared at both ends.
        var perPixel = 1 / (x1 - x0);
        var before = 0f;
        var given = 0f;
        for (var i = first; i < last; i++)
        {
            var (a, b) = (Math.Max(x0, i), Math.Min(x1, i + 1));
            // From x 0.5 to 2.5 covered is 0.0625, 0.5 and 0.9375 for pixels 0 to 2. Only the
            // growth is added, as Paint sums the row up later.
            var covered = before + (b - a) * perPixel * (i + 1 - (a + b) / 2);
            row[i] += area * (covered - given);
            given = covered;
            before += (b - a) * perPixel;
        }
        // The rest makes the row's changes add up to the whole area.
        row[last] += area * (1 - given);
    }

    private static float[] Widen(float[] from, int width, int height, float radius)
    {
        var reach = (int)MathF.Ceiling(radius);
        var to = new float[from.Length];
        for (var dy = -reach; dy <= reach; dy++)
            for (var dx = -reach; dx <= reach; dx++)
            {
                // A disc with a soft rim: for radius 1 the centre counts fully, a direct neighbour
                // half and a diagonal one about 0.09.
                var strength = Math.Clamp(radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (strength <= 0) continue;
                for (var y = Math.Max(0, -dy); y < Math.Min(height, height - dy); y++)
                    for (var x = Math.Max(0, -dx); x < Math.Min(width, width - dx); x++)
                    {
                        var value = from[(y + dy) * width + x + dx] * strength;
                        // The strongest neighbour wins; adding them up would overfill the pixel.
                        if (value > to[y * width + x]) to[y * width + x] = value;
                    }
            }
        return to;
    }

    private static float[] Soften(float[] from, int width, int height, int radius)
    {
        // Averaging twice in both directions gives a smoother falloff than one even average.
        for (var pass = 0; pass < 2; pass++)
        {
            from = Average(from, width, height, 1, radius);
            from = Average(from, width, height, width, radius);
        }
        return from;
    }

    private static float[] Average(float[] from, int width, int height, int step, int radius)
    {
        // A separate array, because later pixels still need the unchanged values of earlier ones.
        var to = new float[from.Length];
        var length = step == 1 ? width : height;
        for (var i = 0; i < width * height; i++)
        {
            var place = step == 1 ? i % width : i / width;
            var sum = 0f;
            for (var k = Math.Max(-radius, -place); k <= Math.Min(radius, length - 1 - place); k++) sum += from[i + k * step];
            // Divides by the full window even at the borders, so what lies outside counts as
            // empty.
            to[i] = sum / (radius * 2 + 1);
        }
        return to;
    }
}
