namespace Lumora.Content;

/// <summary>One thing to wear, as the wardrobe lists it.</summary>
public sealed class LumoDressItemHolder
{
    public string id = "";

    /// <summary>Whose it is: "girl", "boy", "bridemaids" or "designer".</summary>
    public string wardrobe = "";
    public string category = "";
    public string model = "";
    public string icon = "";

    public LumoDressCoverLayer CoverLayer => LumoDressCategories.LayerOf(category);
}
