namespace Game.Jobs;

/// <summary>One photograph of a card as a file.</summary>
public sealed class CardTextureItemData
{
    /// <summary>The place on the card, from 0.</summary>
    public int index;
    public bool enable;

    /// <summary>Name of the file.</summary>
    public string path = "";
}
