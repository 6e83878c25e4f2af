namespace Game.Jobs;

/// <summary>
/// A finished card on its way into the album. It is noted before its files are written, so that a program that ends in the middle leaves
/// none behind, and it stays noted until the disk has room for them: from this the card can be made again.
/// </summary>
public sealed class WaitingCardData
{
    /// <summary>What the album will hold.</summary>
    public CardItemData card = new();

    /// <summary>The wedding counts already. Until then it goes on at its card after an interruption, and makes a new one.</summary>
    public bool isOwed;

    /// <summary>The job's key: both names.</summary>
    public string names = "";

    /// <summary>The design, 1 to 12.</summary>
    public int design;

    /// <summary>For each place of the card the file of its photograph; empty for none.</summary>
    public List<string> photographs = [];
}
