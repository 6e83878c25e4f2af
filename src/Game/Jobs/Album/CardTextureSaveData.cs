namespace Game.Jobs;

/// <summary>The photographs that lie in a card's own places, as files. They go when the office has shown the wedding.</summary>
public sealed class CardTextureSaveData
{
    /// <summary>The card's design, 1 to 12.</summary>
    public int cardIndex;

    /// <summary>When they were last written.</summary>
    public DateTime time;
    public List<CardTextureItemData> list = [];

    public void Init() => list = [];

    public void CLearFile() => WeddingFiles.Delete(WeddingFiles.Photographs, list.Select(static photograph => photograph.path));
}
