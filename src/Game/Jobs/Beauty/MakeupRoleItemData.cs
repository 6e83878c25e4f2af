/*
 * Pairs a category with the number of an item in it, and builds from the two the item's id and its
 * picture's path.
 */
using System.Globalization;

namespace Game.Jobs;

/// <summary>One choice of make-up; index 0 means none.</summary>
public sealed class MakeupRoleItemData
{
    public GameMakeupCategory category;
    public int index;

    /// <summary>
    /// Leaves None and 0, which GetClearItemData gives for categories that have nothing to take
    /// off.
    /// </summary>
    public MakeupRoleItemData() { }

    public MakeupRoleItemData(GameMakeupCategory category, int index)
    {
        this.category = category;
        this.index = index;
    }

    /// <summary>Such as "Eyecolor_3".</summary>
    public string GetItemOnlyId() => string.Create(CultureInfo.InvariantCulture, $"{category}_{index}");

    /// <summary>Resource path of its picture.</summary>
    public string GetIconPath()
    {
        var pictures = category switch
        {
            GameMakeupCategory.Eyebrow => "Sprite/brow/boy_brow",
            GameMakeupCategory.Eyecolor => "Sprite/eyes/eye",
            GameMakeupCategory.Eyelash => "Sprite/eyelash/eyelash",
            GameMakeupCategory.Lipstick => "Sprite/lipstick/lipstick",
            GameMakeupCategory.Beard => "Sprite/beards/beards",
            GameMakeupCategory.Moustache => "Sprite/moustache/boy_moustache",
            GameMakeupCategory.Bouquets => "Sprite/bouquets/bouquets",
            _ => "",
        };
        // Three digits: Eyecolor 3 gives "Sprite/eyes/eye_003". A category without a folder above,
        // such as Hair, gives only "_003".
        return $"{pictures}_{index.Padded(3)}";
    }
}
