namespace Game.Jobs;

/// <summary>One finished card in the album.</summary>
public sealed class CardItemData
{
    /// <summary>File name of the small picture.</summary>
    public string path = "";

    /// <summary>File name of the large picture.</summary>
    public string cardPath = "";
    public DateTime time;
    public int score;
    public WeddingResultType result;
}
