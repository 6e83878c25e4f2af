/*
 * Turns a category name into the body regions it covers, as bit flags that
 * LumoDressItemHolder.CoverLayer looks up anew on each read.
 */
namespace Lumora.Content;

/// <summary>The kinds of clothes and what each covers. Regions of main categories are never left bare.</summary>
public static class LumoDressCategories
{
    /// <summary>What always has to be covered.</summary>
    public const LumoDressCoverLayer MainLayers =
        LumoDressCoverLayer.Head_Hair | LumoDressCoverLayer.Dress | LumoDressCoverLayer.Bottom_Shoes;

    /// <summary>
    /// Matches exact, lower-case names; an unknown category gives None, which shares no bit with
    /// anything and so overlaps nothing. A "dress" gives 8 | 128 = 136, which overlaps a "shirt"
    /// (8) and "pants" (128) but not "shoes" (256).
    /// </summary>
    public static LumoDressCoverLayer LayerOf(string category) => category switch
    {
        "hair" => LumoDressCoverLayer.Head_Hair,
        "dress" or "suit" or "bathrobe" => LumoDressCoverLayer.Dress,
        "shirt" or "top" => LumoDressCoverLayer.Top_Underwear,
        "pants" or "bottom" => LumoDressCoverLayer.Bottom_Pants,
        "shoes" => LumoDressCoverLayer.Bottom_Shoes,
        "jacket" or "outfitter" => LumoDressCoverLayer.Top_Coat,
        "tie" => LumoDressCoverLayer.Top_Tie,
        "veil" => LumoDressCoverLayer.Head_Hat,
        "earrings" => LumoDressCoverLayer.Head_Earring,
        "necklaces" => LumoDressCoverLayer.Top_Necklace,
        "bouquets" => LumoDressCoverLayer.Other_Prop,
        "beards" => LumoDressCoverLayer.Head_Beard,
        "moustache" => LumoDressCoverLayer.Head_Moustache,
        _ => LumoDressCoverLayer.None,
    };
}
