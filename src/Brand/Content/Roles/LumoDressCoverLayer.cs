namespace Lumora.Content;

/// <summary>Regions of the body that clothes cover; two items that share one can't be worn together.</summary>
[Flags]
public enum LumoDressCoverLayer
{
    None = 0,
    Head_Hair = 1,
    Head_Hat = 2,
    Head_Earring = 4,
    Top_Underwear = 8,
    Top_Coat = 16,
    Top_Tie = 32,
    Top_Necklace = 64,
    Bottom_Pants = 128,
    Bottom_Shoes = 256,
    Other_Prop = 512,
    Head_Beard = 1024,
    Head_Moustache = 2048,

    /// <summary>One piece for both halves.</summary>
    Dress = Top_Underwear | Bottom_Pants,
}
