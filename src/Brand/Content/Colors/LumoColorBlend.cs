using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Ways to blend two colours.</summary>
public static class LumoColorBlend
{
    public delegate Color BlendAlgorithm(Color a, Color b);

    public static Color Multiply(Color a, Color b) => a * b;

    /// <summary>Keeps the first one's alpha.</summary>
    public static Color Multiply_NoAlpha(Color a, Color b) => (a * b).WithAlpha(a.A);

    /// <summary>The solid colour as strong and as bright, in another hue.</summary>
    public static Color ReplaceHue(Color color, float hue)
    {
        var hsv = LumoColorConvert.Rgb2Hsv(color);
        return LumoColorConvert.Hsv2Rgb(hsv with { X = hue });
    }

    public static Color ReplaceHue(Color a, Color b) => ReplaceHue(a, LumoColorConvert.Rgb2Hsv(b).X);

    /// <param name="color">To change.</param>
    /// <param name="hue">0 to 1.</param>
    /// <param name="saturationFix">Saturations below X become Z + Y times what they are, so that pale colours show the hue, too.</param>
    /// <param name="lightFix">Values above X become Z + Y times what they are.</param>
    public static Color ReplaceHue(Color color, float hue, Vector3 saturationFix, Vector3 lightFix)
    {
        var hsv = LumoColorConvert.Rgb2Hsv(color);
        var (saturation, value) = (hsv.Y, hsv.Z);
        if (saturation < saturationFix.X) saturation = saturationFix.Z + saturationFix.Y * saturation;
        if (value > lightFix.X) value = lightFix.Z + lightFix.Y * value;
        return LumoColorConvert.Hsv2Rgb(new Vector3(hue, saturation, value));
    }

    /// <inheritdoc cref="ReplaceHue(Color, float, Vector3, Vector3)"/>
    public static Color ReplaceHue(Color a, Color b, Vector3 saturationFix, Vector3 lightFix) =>
        ReplaceHue(a, LumoColorConvert.Rgb2Hsv(b).X, saturationFix, lightFix);
}
