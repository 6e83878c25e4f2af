using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour as the screen shows it, each part 0 to 1, straight alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);

    /// <summary>"#F0789F" or "#F0789F80".</summary>
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length == 6) return FromBits((uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture) << 8) | 0xFF);
        return FromBits(uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
    }

    private static Color FromBits(uint rgba) => FromBytes(BinaryPrimitives.ReverseEndianness(rgba));

    /// <summary>One byte a part, red lowest, as in the pixels of textures.</summary>
    public static Color FromBytes(uint bytes) =>
        new((bytes & 255) / 255f, (bytes >> 8 & 255) / 255f, (bytes >> 16 & 255) / 255f, (bytes >> 24) / 255f);

    public static Color Lerp(Color from, Color to, float share) => new(
        from.R + (to.R - from.R) * share, from.G + (to.G - from.G) * share, from.B + (to.B - from.B) * share, from.A + (to.A - from.A) * share);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>For vertices and pixels: one byte a part, red lowest.</summary>
    public uint ToBytes() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    private static uint Byte(float part) => (uint)Math.Round(Math.Clamp(part, 0, 1) * 255, MidpointRounding.ToEven);

    public Vector4 ToVector() => new(R, G, B, A);
}
