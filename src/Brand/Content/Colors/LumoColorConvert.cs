/*
 * Converts colours between RGB and HSL or HSV. Both ways back reduce the colour to its lowest and
 * highest part and let H2Rgb place red, green and blue between them, a third of the hue circle
 * apart. Both ways there start from the same two ends and share Hue.
 */
using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Colours as hue, saturation and lightness (HSL) or value (HSV), each 0 to 1 and in this order. Alpha is left out, or solid.</summary>
public static class LumoColorConvert
{
    public static Color Hsl2Rgb(Vector3 hsl) => Hsl2Rgb(hsl.X, hsl.Y, hsl.Z);

    public static Color Hsl2Rgb(float hue, float saturation, float lightness)
    {
        if (saturation == 0) return new Color(lightness, lightness, lightness);
        // The highest part, from which the lowest follows, as lightness is their mean: lightness
        // 0.5 with saturation 1 gives 1 and 0.
        var t2 = lightness < 0.5f ? lightness * (1 + saturation) : lightness + saturation - saturation * lightness;
        var t1 = 2 * lightness - t2;
        return new Color(H2Rgb(t1, t2, hue + 1f / 3), H2Rgb(t1, t2, hue), H2Rgb(t1, t2, hue - 1f / 3));
    }

    /// <summary>One of the three parts of a colour between its lowest and its highest.</summary>
    public static float H2Rgb(float t1, float t2, float h)
    {
        // One turn is enough for hues from 0 to 1, as callers shift them by a third at most.
        if (h < 0) h++;
        if (h > 1) h--;
        return 6 * h < 1 ? t1 + (t2 - t1) * 6 * h
            : 2 * h < 1 ? t2
            : 3 * h < 2 ? t1 + (t2 - t1) * (2f / 3 - h) * 6
            : t1;
    }

    public static Vector3 Rgb2Hsl(Color color)
    {
        var (max, min) = Ends(color);
        var (delta, lightness) = (max - min, (max + min) * 0.5f);
        if (delta == 0) return new Vector3(0, 0, lightness);
        var saturation = lightness < 0.5f ? delta / (max + min) : delta / (2 - max - min);
        return new Vector3(Hue(color, max, delta), saturation, lightness);
    }

    public static Vector3 Rgb2Hsv(Color color)
    {
        var (max, min) = Ends(color);
        // Greys return early, which also keeps black from dividing by zero.
        return max == min ? new Vector3(0, 0, max) : new Vector3(Hue(color, max, max - min), (max - min) / max, max);
    }

    public static Color Hsv2Rgb(Vector3 hsv)
    {
        var low = hsv.Z * (1 - hsv.Y);
        return new Color(H2Rgb(low, hsv.Z, hsv.X + 1f / 3), H2Rgb(low, hsv.Z, hsv.X), H2Rgb(low, hsv.Z, hsv.X - 1f / 3));
    }

    private static (float Max, float Min) Ends(Color c) => (MathF.Max(c.R, MathF.Max(c.G, c.B)), MathF.Min(c.R, MathF.Min(c.G, c.B)));

    /// <summary>
    /// Needs a delta above zero. For (1, 0, 0.5) red leads and gives -0.5 / 6, which wraps to about
    /// 0.917.
    /// </summary>
    private static float Hue(Color color, float max, float delta)
    {
        var hue = color.R == max ? (color.G - color.B) / delta / 6
            : color.G == max ? 1f / 3 + (color.B - color.R) / delta / 6
            : 2f / 3 + (color.R - color.G) / delta / 6;
        return hue < 0 ? hue + 1 : hue > 1 ? hue - 1 : hue;
    }
}
