using System.Runtime.InteropServices;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Colours as texts, as parts of 0 to 255, as greys, and as hue, saturation and value.</summary>
public static class ColorUtils
{
    /// <summary>"FF8000", or "FF800040" with <paramref name="alpha"/>.</summary>
    /// <param name="color">As <see cref="Color.ToBytes"/> gives it.</param>
    /// <param name="alpha">Whether to write it, too.</param>
    public static string ColorToHex(uint color, bool alpha) =>
        $"{(byte)color:X2}{(byte)(color >> 8):X2}{(byte)(color >> 16):X2}{(alpha ? $"{(byte)(color >> 24):X2}" : "")}";

    /// <summary>Reads what <see cref="ColorToHex"/> writes.</summary>
    /// <exception cref="FormatException">The text begins with anything else.</exception>
    public static Color HexToColor(string hex)
    {
        if (hex.Length < 6) throw new FormatException($"{hex} is no colour");
        var parts = Convert.FromHexString(hex.AsSpan(0, hex.Length > 6 ? Math.Min(8, hex.Length) : 6));
        return FromArgb(parts.Length > 3 ? parts[3] : 255, parts[0], parts[1], parts[2]);
    }

    public static Color FromArgb(int alpha, int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, alpha / 255f);

    public static int R(Color col) => (int)(col.R * 255);

    public static int G(Color col) => (int)(col.G * 255);

    public static int B(Color col) => (int)(col.B * 255);

    public static int A(Color col) => (int)(col.A * 255);

    public static Color Opposite(Color c) => FromArgb(A(c), 255 - R(c), 255 - G(c), 255 - B(c));

    /// <summary>A middle grey, a little lighter for light colours.</summary>
    public static Color RGB2GRAY(Color c) => Grey(c, (Luminance(c) * 0.3f + 0.42f) * 255);

    /// <summary>A dark grey, a little lighter for light colours.</summary>
    public static Color RGB2GRAYBlack(Color c) => Grey(c, (Luminance(c) * 0.3f + 0.35f) * 0.5f * 255);

    /// <summary>In degrees: green is 120, blue 240, and pure red 360. A grey has 0.</summary>
    public static float GetHue(Color c)
    {
        var (r, g, b) = (R(c), G(c), B(c));
        var (max, min) = ((byte)Math.Max(r, Math.Max(g, b)), (byte)Math.Min(r, Math.Min(g, b)));
        if (max == min) return 0;
        float d = max - min;
        var (cr, cg, cb) = ((max - r) / d, (max - g) / d, (max - b) / d);
        var hue = max == b ? (cg + 4 - cr) * 60 : max == g ? (cr + 2 - cb) * 60 : max == r ? (cb + 6 - cg) * 60 : 0;
        return hue > 360 ? hue - 360 : hue;
    }

    /// <param name="color">Any.</param>
    /// <param name="hue">See <see cref="GetHue"/>.</param>
    /// <param name="saturation">0 to 1.</param>
    /// <param name="value">0 to 1.</param>
    public static void ColorToHSV(Color color, out double hue, out double saturation, out double value)
    {
        var (r, g, b) = (R(color), G(color), B(color));
        var (max, min) = (Math.Max(r, Math.Max(g, b)), Math.Min(r, Math.Min(g, b)));
        hue = GetHue(color);
        saturation = max == 0 ? 0 : 1 - (double)min / max;
        value = max / 255.0;
    }

    public static Color ColorFromHSV(double hue, double saturation, double value)
    {
        var turn = Math.Floor(hue / 60);
        var f = hue / 60 - turn;
        var (v, p, q, t) = (Part(1), Part(1 - saturation), Part(1 - f * saturation), Part(1 - (1 - f) * saturation));
        return ((int)turn % 6) switch
        {
            0 => FromArgb(255, v, t, p),
            1 => FromArgb(255, q, v, p),
            2 => FromArgb(255, p, v, t),
            3 => FromArgb(255, p, q, v),
            4 => FromArgb(255, t, p, v),
            _ => FromArgb(255, v, p, q),
        };

        int Part(double share) => (int)Math.Round(value * 255 * share, MidpointRounding.ToEven);
    }

    /// <summary>Fills the picture. Call <see cref="Texture.Upload()"/> to have it shown.</summary>
    public static void SetTextureColor(Texture texture, Color color) => MemoryMarshal.Cast<byte, uint>(texture.Pixels.AsSpan()).Fill(color.ToBytes());

    private static float Luminance(Color c) => 0.3f * c.R + 0.59f * c.G + 0.11f * c.B;

    private static Color Grey(Color c, float level) => FromArgb(A(c), (int)level, (int)level, (int)level);
}

public static class ColorExtensions
{
    /// <inheritdoc cref="ColorUtils.ColorToHex"/>
    public static string ToHex(this Color color, bool alpha) => ColorUtils.ColorToHex(color.ToBytes(), alpha);
}
