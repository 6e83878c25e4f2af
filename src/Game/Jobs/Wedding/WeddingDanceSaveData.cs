namespace Game.Jobs;

/// <summary>A wedding's dance, as far as it is known. The wedding goes on there, also when the program was killed.</summary>
public sealed class WeddingDanceSaveData
{
    /// <summary>0 for a classical dance, 1 for a modern one.</summary>
    public int style;

    /// <summary>The group of dancers, from 1; 0 while it isn't chosen.</summary>
    public int dancerIndex;

    /// <summary>Numbers of the moves, in the order of the dance; 0 for a place that is still empty.</summary>
    public List<int> moves = [];

    /// <summary>All moves are chosen, and the dance has begun.</summary>
    public bool hasBegun;

    /// <summary>All photographs so far, in the order in which the card's editor offers them.</summary>
    public WeddingShootSaveData photographs = new();

    /// <summary>For each place of the card the number of its photograph, from 0; -1 for none.</summary>
    public List<int> card = [];

    /// <summary>The same once the game's photographs are offered, whose numbers follow on; empty until the player changes something then.</summary>
    public List<int> cardAfterGame = [];

    /// <summary>The scene of the game that has begun after the card; empty before.</summary>
    public string game = "";

    /// <summary>What the player has decided there, in the game's own numbers. Empty again when they leave it.</summary>
    public List<int> gameChoices = [];
}
