using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The best result of each level.</summary>
public sealed class LevelStateModel : SharedStateModel<LevelStateData>
{
    /// <summary>A copy, or a new record for a level that was never played.</summary>
    public LevelStateData GetLevel(string levelConfigId) => GetSharedStateItem(levelConfigId) ?? new() { id = levelConfigId };

    public bool SetLevel(LevelStateData level) => Save(level);

    /// <param name="levelConfigId">Names the level.</param>
    /// <param name="key">Its name is the counter's.</param>
    /// <returns>A copy, or a new counter at 0.</returns>
    public GameElementData GetLevelProgress(string levelConfigId, Enum key)
    {
        var name = key.ToString();
        return GetLevel(levelConfigId).progress.Find(counter => counter.key == name) ?? new(GameElementType.State, name, 0);
    }
}
