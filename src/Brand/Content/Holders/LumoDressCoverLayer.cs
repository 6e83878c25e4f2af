namespace Lumora.Content;

/// <summary>Regions of the body that clothes cover; two items that share one can't be worn together. Documents use these names.</summary>
[Flags]
public enum LumoDressCoverLayer
{
    None = 0,
    Head_Skin = 1 << 0,
    Head_Eyeball = 1 << 1,
    Head_Eyebrow = 1 << 2,
    Head_Eyelash = 1 << 3,
    Head_Hair = 1 << 4,
    Head_Hat = 1 << 5,
    Head_Glasses = 1 << 6,
    Head_Earring = 1 << 7,
    Top_Skin = 1 << 8,
    Top_Underwear = 1 << 9,
    Top_Coat = 1 << 10,
    Top_Necklace = 1 << 11,
    Top_Bracelet = 1 << 12,
    Top_Gloves = 1 << 13,
    Bottom_Skin = 1 << 14,
    Bottom_Underwear = 1 << 15,
    Bottom_Stocking = 1 << 16,
    Bottom_Pants = 1 << 17,
    Bottom_Shoes = 1 << 18,
    Top_Backpack = 1 << 19,
    Other_Prop = 1 << 20,
    Top_Tie = 1 << 21,
    Head_Beard = 1 << 22,
    Head_Mastache = 1 << 23,

    Body = Top_Skin | Bottom_Skin,

    /// <summary>One piece for both halves.</summary>
    Dress = Top_Underwear | Bottom_Pants,
    Spa_Hat = Head_Hair | Head_Hat,
    Other_Prop_Glasses = Other_Prop | Head_Glasses,
}
