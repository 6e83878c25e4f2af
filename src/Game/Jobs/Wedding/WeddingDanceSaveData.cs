namespace Game.Jobs;

/// <summary>A dance that has ended. The wedding goes on after it, also when the program ended before the card was done.</summary>
public sealed class WeddingDanceSaveData
{
    /// <summary>0 for a classical dance, 1 for a modern one.</summary>
    public int style;

    /// <summary>The group of dancers, from 1.</summary>
    public int dancerIndex;

    /// <summary>Numbers of the moves, in the order of the dance.</summary>
    public List<int> moves = [];

    /// <summary>All photographs so far, in the order in which the card's editor offers them.</summary>
    public WeddingShootSaveData photographs = new();

    /// <summary>For each place of the card the number of its photograph, from 0; -1 for none.</summary>
    public List<int> card = [];

    /// <summary>The scene of the game that has begun after the card; empty before.</summary>
    public string game = "";
}
