namespace Game.Jobs;

/// <summary>The photographs that lie in a card's own places, as files.</summary>
public sealed class CardTextureSaveData
{
    public int cardIndex;
    public DateTime time;
    public List<CardTextureItemData> list = [];
}
