/*
 * Carries four colour channels to and from the engine's Color, unscaled and unclamped; as a
 * record, two with equal channels are equal.
 */
using Engine;

namespace Lumora.App;

/// <summary>A colour as records store it.</summary>
public sealed record SimpleColor
{
    public float r, g, b, a;

    /// <summary>
    /// Leaves all four channels at 0, so alpha is 0 too.
    /// </summary>
    public SimpleColor() { }

    public SimpleColor(float r, float g, float b, float a) => (this.r, this.g, this.b, this.a) = (r, g, b, a);

    public Color ToEngineColor() => new(r, g, b, a);

    public static Color GetEngineColor(SimpleColor color) => color.ToEngineColor();

    public static SimpleColor GetSimpleColor(Color color) => new(color.R, color.G, color.B, color.A);
}
