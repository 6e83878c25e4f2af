/*
 * Decodes a simple TrueType glyph: contour ends, packed flags, then all X steps and all Y steps.
 * Read places the points with the matrix, and AddContour walks each contour, having Curve split
 * its bends into short lines. The lines of a contour close on themselves, which GlyphPainter
 * relies on when it adds up coverage.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns the curves of one glyph into straight lines.</summary>
internal static class GlyphOutline
{
    public static void Read(FontData data, int contours, in Matrix3x2 place, List<(Vector2, Vector2)> lines)
    {
        if (contours == 0) return;
        // The last contour's end is the index of the last point, so one more is the count.
        var count = data.Unsigned(10 + (contours - 1) * 2) + 1;
        var at = 10 + contours * 2;
        // Skips the instructions, whose length stands in the two bytes before them.
        at += 2 + data.Unsigned(at);
        var flags = new byte[count];
        for (var i = 0; i < count;)
        {
            var flag = data.Byte(at++);
            // Bit 8 says that a byte follows with the number of extra copies: 3 there writes the
            // flag four times.
            var repeats = (flag & 8) != 0 ? data.Byte(at++) : 0;
            for (; repeats >= 0 && i < count; repeats--) flags[i++] = flag;
        }
        var points = new Vector2[count];
        ReadAxis(data, ref at, flags, 2, 16, (i, value) => points[i].X = value);
        ReadAxis(data, ref at, flags, 4, 32, (i, value) => points[i].Y = value);
        for (var i = 0; i < count; i++) points[i] = Vector2.Transform(points[i], place);
        var first = 0;
        for (var contour = 0; contour < contours; contour++)
        {
            var end = data.Unsigned(10 + contour * 2) + 1;
            AddContour(points.AsSpan(first, end - first), flags.AsSpan(first, end - first), lines);
            first = end;
        }
    }

    /// <summary>Each coordinate is a step from the one before: one byte, two bytes, or none.</summary>
    private static void ReadAxis(FontData data, ref int at, byte[] flags, int shortBit, int sameBit, Action<int, int> set)
    {
        var value = 0;
        for (var i = 0; i < flags.Length; i++)
        {
            var same = (flags[i] & sameBit) != 0;
            // For a one-byte step the second bit is the sign; for the others it means that the
            // coordinate does not change.
            if ((flags[i] & shortBit) != 0) value += same ? data.Byte(at++) : -data.Byte(at++);
            else if (!same)
            {
                value += data.Signed(at);
                at += 2;
            }
            set(i, value);
        }
    }

    /// <summary>Points that are not on the curve pull it; between two of them lies one on it.</summary>
    private static void AddContour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, List<(Vector2, Vector2)> lines)
    {
        if (points.Length < 2) return;
        // The pen must start on the curve: at the first point, else the last, else halfway between
        // the two.
        var start = (flags[0] & 1) != 0 ? points[0] : (flags[^1] & 1) != 0 ? points[^1] : (points[0] + points[^1]) / 2;
        var (pen, pull, pulled) = (start, Vector2.Zero, false);
        for (var i = 0; i < points.Length; i++)
        {
            var isOn = (flags[i] & 1) != 0;
            // With pulls at (0, 0) and (4, 0) in a row, the first curve ends at (2, 0) and the
            // next begins there.
            if (pulled) Curve(ref pen, pull, isOn ? points[i] : (pull + points[i]) / 2, lines);
            else if (isOn) Line(ref pen, points[i], lines);
            (pull, pulled) = (points[i], !isOn);
        }
        // Closes the contour, through the last pull if one is still waiting.
        if (pulled) Curve(ref pen, pull, start, lines);
        else Line(ref pen, start, lines);
    }

    private static void Line(ref Vector2 pen, Vector2 to, List<(Vector2, Vector2)> lines)
    {
        if (pen != to) lines.Add((pen, to));
        pen = to;
    }

    private static void Curve(ref Vector2 pen, Vector2 pull, Vector2 to, List<(Vector2, Vector2)> lines)
    {
        var from = pen;
        // More steps the stronger the bend: from (0, 0) over (4, 8) to (8, 0) the length is 16,
        // and the root of 32 gives 5 + 1 steps.
        var steps = Math.Clamp((int)MathF.Sqrt((from - 2 * pull + to).Length() * 2) + 1, 1, 16);
        for (var i = 1; i <= steps; i++)
        {
            var t = (float)i / steps;
            Line(ref pen, (1 - t) * (1 - t) * from + 2 * t * (1 - t) * pull + t * t * to, lines);
        }
    }
}
