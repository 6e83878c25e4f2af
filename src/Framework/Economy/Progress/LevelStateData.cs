/*
 * Keeps the result that MatchStateModel clones from the local player's record when a match in a
 * level ends no worse than the stored one; LevelStateModel looks it up by its id.
 */
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The best result in one level.</summary>
public sealed class LevelStateData : ISharedData
{
    public string id = "";
    /// <summary>
    /// Breaks ties of the leading counter; an equal score still replaces the record.
    /// </summary>
    public int score;
    public int xpGained;
    public MatchStatus status;
    public List<ItemData> itemsInUse = [];
    public List<GameElementData> progress = [];
    public List<GameElementData> currenciesEarned = [];
    public List<GameElementData> properties = [];

    public string GetTableName() => "level_state";

    public string GetId() => id;

    public string ToLogString() => $"[LevelSharedData: LevelConfigId={id}, Score={score}, XpGained={xpGained}, Status={status}, " +
        $"ItemsInUse={itemsInUse.ArrayString()}, Progress={progress.ArrayString()}, CurrenciesEarned={currenciesEarned.ArrayString()}, Properties={properties.ArrayString()}]";
}
