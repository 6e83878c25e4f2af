using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Lumora.Content;

/// <summary>Pictures of one colour, and colours blended into whole pictures.</summary>
public static class LumoTexture
{
    /// <summary>The pixels themselves, one number each: see <see cref="Color.ToBytes"/>. Upload the texture after changing them.</summary>
    public static Span<uint> PixelsOf(Texture texture) => MemoryMarshal.Cast<byte, uint>(texture.Pixels.AsSpan());

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="upload">Brings it to the graphics processor now instead of when it is first shown.</param>
    /// <param name="format">Only <see cref="TextureFormat.ARGB32"/>.</param>
    /// <param name="color">As in <see cref="Color.ToBytes"/>.</param>
    public static Texture? CreateColor32Texture(int width, int height, bool upload, TextureFormat format, uint color)
    {
        if (format == TextureFormat.ARGB32) return Make(width, height, upload, format, color);
        Log.Error($"LumoTexture->CreateColor32Texture: texture format [{format}] NOT supported.");
        return null;
    }

    /// <inheritdoc cref="CreateColor32Texture"/>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="upload">Brings it to the graphics processor now instead of when it is first shown.</param>
    /// <param name="format">With 8, 24 or 32 bits.</param>
    /// <param name="color">Of every pixel.</param>
    public static Texture? CreateColorTexture(int width, int height, bool upload, TextureFormat format, Color color)
    {
        if (format is TextureFormat.Alpha8 or TextureFormat.RGB24 or TextureFormat.ARGB32) return Make(width, height, upload, format, color.ToBytes());
        Log.Error($"LumoTexture->CreateColorTexture: texture format [{format}] NOT supported.");
        return null;
    }

    private static Texture Make(int width, int height, bool upload, TextureFormat format, uint color)
    {
        var pixels = LumoData.CreateArray(width * height, color);
        format.Fit(pixels);
        var texture = new Texture(width, height, MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray());
        if (upload) _ = texture.Handle;
        return texture;
    }

    /// <summary>Changes every pixel, and darkens it by the factor. Upload the texture afterwards.</summary>
    public static void BlendTextureColor(Texture texture, Color color, LumoColorBlend.BlendAlgorithm blend, float mixingFactor)
    {
        foreach (ref var pixel in PixelsOf(texture))
        {
            var mixed = blend(Color.FromBytes(pixel), color);
            pixel = new Color(mixed.R * mixingFactor, mixed.G * mixingFactor, mixed.B * mixingFactor, mixed.A).ToBytes();
        }
    }

    /// <inheritdoc cref="BlendTextureColor"/>
    public static void BlendTextureColorHSL(Texture texture, Vector3 hsl, LumoColorBlend.BlendAlgorithm blend, float mixingFactor) =>
        BlendTextureColor(texture, LumoColorConvert.Hsl2Rgb(hsl), blend, mixingFactor);
}
