using Engine;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>Colours of pictures and materials.</summary>
public static partial class QVTool
{
    /// <summary>An alpha that nobody sees, but that isn't nothing.</summary>
    private const float Faintest = 0.004f;

    public static Color Color255To1(float r, float g, float b, float a) => new(r / 255, g / 255, b / 255, a / 255);

    public static Color Color255To1(Color color) => Color255To1(color.R, color.G, color.B, color.A);

    /// <summary>Whole numbers; halves go to the even neighbour.</summary>
    public static Color Color1To255(Color color) =>
        new(MathF.Round(color.R * 255), MathF.Round(color.G * 255), MathF.Round(color.B * 255), MathF.Round(color.A * 255));

    /// <summary>To the eye, whatever their alpha.</summary>
    public static bool ColorEqual(Color a, Color b) =>
        MathF.Abs(a.R - b.R) <= Faintest && MathF.Abs(a.G - b.G) <= Faintest && MathF.Abs(a.B - b.B) <= Faintest;

    /// <summary>"F08", "F089", "FF0088" or "FF008899"; white for everything else.</summary>
    public static Color StringToColor(string text)
    {
        if (text.Length is 3 or 4) text = string.Concat(text.Select(static digit => new string(digit, 2)));
        return text.Length is 6 or 8 && text.All(char.IsAsciiHexDigit) ? Color.Hex(text) : Color.White;
    }

    /// <summary>"FF008899".</summary>
    public static string ColorToString(Color color) => color.ToHex(alpha: true);

    /// <summary>Changes the alpha of one of the model's colours.</summary>
    public static void SetOpacity(SceneObject o, string colorProperty, float opacity)
    {
        foreach (var material in o.Get<MeshRenderer>()?.Materials ?? [])
            material?.SetColor(colorProperty, material.GetColor(colorProperty).WithAlpha(opacity));
    }

    /// <summary>Of the model; other objects keep theirs.</summary>
    public static void SetColor(SceneObject o, Color color)
    {
        if (o.Get<MeshRenderer>() is { } renderer) renderer.Color = color;
    }

    public static void SetImageOpacity(SceneObject o, float opacity)
    {
        if (o.Get<Image>() is { } image) SetImageOpacity(image, opacity);
    }

    public static void SetImageOpacity(Image image, float opacity) => image.Color = image.Color.WithAlpha(opacity);

    /// <summary>Never quite nothing.</summary>
    public static void SetImageAlpha(Image? image, float alpha)
    {
        if (Alive(image)) SetImageOpacity(image, alpha <= 0 ? Faintest : alpha);
        else Log.Error("There is no image to change");
    }

    public static void SetMaterialAlpha(Material material, float alpha) => material.Color = material.Color.WithAlpha(Math.Clamp(alpha, 0, 1));
}
