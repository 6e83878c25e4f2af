using Engine;

namespace Game.Wedding;

/// <summary>Cream with a cake's icing in it, as it flies about.</summary>
internal static class SwirledCream
{
    /// <summary>Plain white would look grey beside chocolate.</summary>
    private static readonly Color Cream = Color.Hex("#FFF8EE");

    /// <summary>So little of it that chocolate does not look like mud.</summary>
    private const float Share = 0.35f;

    public static Color Whip(Color swirl) => Color.Lerp(Cream, swirl, Share);
}
