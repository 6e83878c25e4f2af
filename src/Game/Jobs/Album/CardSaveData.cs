namespace Game.Jobs;

/// <summary>The album, the oldest card first.</summary>
public sealed class CardSaveData
{
    public List<CardItemData> cardDataList = [];

    /// <summary>Finished cards whose files are not on the disk yet.</summary>
    public List<WaitingCardData> waiting = [];

    public void Init() => cardDataList = [];

    public void AddItemData(CardItemData? item)
    {
        if (item is not null) cardDataList.Add(item);
    }

    /// <summary>A card that waits may have to be made from it once more.</summary>
    public bool NeedsPhotograph(string file) => waiting.Exists(card => card.photographs.Contains(file));
}
