/*
 * Holds what one player brings into a match and gathers in it. MatchStateModel changes the local
 * player's record in place while the match runs, gives out clones, and carries the results into
 * progress and the level's best when it ends.
 */
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>One player of a match.</summary>
public sealed class PlayerMatchData
{
    public SocialStateData playerProfile = new();
    public PlayerType playerType;
    /// <summary>
    /// Only a tally: IncreaseCurrencyEarned has already paid these out, so paying them again at the
    /// end would double them.
    /// </summary>
    public List<GameElementData> currenciesEarned = [];
    /// <summary>
    /// Reaches the player's progress only when the match ends.
    /// </summary>
    public int xpGained;
    public int score;

    /// <summary>Counters, named after members of an enumeration.</summary>
    public List<GameElementData> progress = [];

    public List<ItemData> itemsInUse = [];
    /// <summary>
    /// Lost in a new record, so EndMatch refuses it until a match has been started.
    /// </summary>
    public MatchStatus matchStatus;
    public List<GameElementData> properties = [];
    public int index;

    /// <summary>What the player did, in a form that the game knows.</summary>
    public List<object> actions = [];

    /// <summary>Without the actions.</summary>
    public PlayerMatchData Clone() => new()
    {
        playerProfile = (SocialStateData)((IStateData)playerProfile).Clone(),
        playerType = playerType,
        currenciesEarned = currenciesEarned.ConvertAll(static element => element.Clone()),
        xpGained = xpGained,
        score = score,
        progress = progress.ConvertAll(static element => element.Clone()),
        itemsInUse = itemsInUse.ConvertAll(static item => item.Clone()),
        matchStatus = matchStatus,
        properties = properties.ConvertAll(static element => element.Clone()),
        index = index,
    };

    public override string ToString() => Engine.JsonMapper.ToJson(this);
}
