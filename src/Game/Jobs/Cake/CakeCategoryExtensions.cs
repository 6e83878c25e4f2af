/*
 * Turns a cake category and an item's number into the id for tasks and the path of the picture,
 * both ending in the number that Number pads. Shape has no case of its own: it takes the default,
 * as would an unknown value.
 */
namespace Game.Jobs;

public static class CakeCategoryExtensions
{
    /// <summary>The id by which tasks name an item.</summary>
    public static string GetItemID(this CakeCategory category, int index) => category switch
    {
        CakeCategory.Color => Number("cakedesign_cake_", index),
        CakeCategory.Decoration_2D => Number("cakedesign_decoration_2d_", index),
        CakeCategory.Decoration_3D => Number("cakedesign_decoration_3d_", index),
        CakeCategory.Ribbon => Number("cakedesign_ribbon_", index),
        CakeCategory.Top => Number("cakedesign_topper_", index),
        _ => Number("cakedesign_shape_", index),
    };

    /// <summary>
    /// The names differ from those in the ids, so neither can be made from the other: Top 3 is
    /// "cakedesign_topper_003" but "ico/decoration_topper/decoration_topper_003".
    /// </summary>
    public static string GetItemImagePath(this CakeCategory category, int index) => category switch
    {
        CakeCategory.Color => Number("ico/cakedesign_cake/cakedesign_cake_", index),
        CakeCategory.Decoration_2D => Number("ico/cakedesign_decoration_2d/cakedesign_decoration_2d_", index),
        CakeCategory.Decoration_3D => Number("ico/cakedesign_decoration_3d/cakedesign_decoration_3d_", index),
        CakeCategory.Ribbon => Number("ico/ribbon/ribbon_", index),
        CakeCategory.Top => Number("ico/decoration_topper/decoration_topper_", index),
        _ => Number("ico/cake/cake_", index),
    };

    private static string Number(string start, int index) => start + index.Padded(3);
}
