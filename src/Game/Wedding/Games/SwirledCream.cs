using Engine;

namespace Game.Wedding;

/// <summary>Cream is modelled white, with pink swirls and fruit on it. This gives its swirls the colour of a cake.</summary>
internal static class SwirledCream
{
    /// <summary>Of the model's swirls: how much less green than red they have, as light counts it.</summary>
    private const float Depth = 0.28f;

    /// <summary>The shadow at its edges is rosy, too: so much less green for what it lacks of red. Stirred like a swirl, it would make the cream muddy.</summary>
    private const float Rosy = 2.2f;

    /// <summary>Of what is redder than any swirl, such as a cherry.</summary>
    private const float Fruit = 0.72f;

    /// <summary>Plain white would look grey beside chocolate.</summary>
    private static readonly Color Cream = Color.Hex("#FFF3E2");

    /// <summary>Of cream into which that was beaten: light, or chocolate would look like mud.</summary>
    public static Color Whip(Color swirl) => Color.Lerp(Cream, swirl, 0.64f);

    public static void Stir(Renderer cream, Color swirl)
    {
        if (cream is SkinnedRenderer { Mesh: { Colors: { } worn } mask } skinned) skinned.Mesh = mask.CopyForShapes(colors: Stir(worn, swirl));
        else if (cream is MeshRenderer { Mesh: { Colors: { } colors } mesh } still) still.Mesh = mesh.CopyForShapes(colors: Stir(colors, swirl));
    }

    private static uint[] Stir(uint[] colors, Color swirl) => Array.ConvertAll(colors, bytes =>
    {
        var color = Color.FromBytes(bytes);
        var pink = 1 - color.G / Math.Max(color.R, 0.01f);
        if (pink is < 0 or > Fruit || color.B < color.G || color.B > color.R) return bytes;
        var stirred = Color.Lerp(Cream, swirl, Math.Clamp((pink - Rosy * (1 - color.R)) / Depth, 0, 1));
        return new Color(ToLight(stirred.R) * color.R, ToLight(stirred.G) * color.R, ToLight(stirred.B) * color.R, color.A).ToBytes();
    });

    /// <summary>Points of models count light, not what a screen is told.</summary>
    private static float ToLight(float part) => MathF.Pow(part, 2.2f);
}
