namespace Game.Jobs;

/// <summary>The album, the oldest card first.</summary>
public sealed class CardSaveData
{
    public List<CardItemData> cardDataList = [];

    public void AddItemData(CardItemData item) => cardDataList.Add(item);
}
