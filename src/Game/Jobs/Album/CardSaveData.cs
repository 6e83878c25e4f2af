namespace Game.Jobs;

/// <summary>The album, the oldest card first.</summary>
public sealed class CardSaveData
{
    public List<CardItemData> cardDataList = [];

    public void Init() => cardDataList = [];

    public void AddItemData(CardItemData? item)
    {
        if (item is not null) cardDataList.Add(item);
    }
}
