using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>One player of a match.</summary>
public sealed class PlayerMatchData
{
    public PlayerType playerType;
    public List<GameElementData> currenciesEarned = [];
    public int xpGained;
    public int score;

    /// <summary>Counters, named after members of an enumeration.</summary>
    public List<GameElementData> progress = [];

    public List<ItemData> itemsInUse = [];
    public MatchStatus matchStatus;
    public List<GameElementData> properties = [];
    public int index;

    /// <summary>What the player did, in a form that the game knows.</summary>
    public List<object> actions = [];
}
