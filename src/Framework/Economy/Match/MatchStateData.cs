using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>One play of a level.</summary>
public sealed class MatchStateData : IStateData
{
    public List<PlayerMatchData> playersMatchData = [];

    /// <summary>None until the first match.</summary>
    public LevelMatchData? levelMatchData;

    public string GetStateName() => "matchState";

    public string ToLogString() => $"MatchStateData: LevelData:{levelMatchData}, Players:{playersMatchData.ArrayString()}";

    public IStateData Clone() => new MatchStateData
    {
        playersMatchData = playersMatchData.ConvertAll(static player => player.Clone()),
        levelMatchData = levelMatchData?.Clone(),
    };
}

/// <summary>What is played.</summary>
public sealed class LevelMatchData
{
    /// <summary>None for a match without a level.</summary>
    public string? levelConfigId;

    /// <summary>Everybody who has it draws the same numbers.</summary>
    public int seed;

    public LevelMatchData Clone() => new() { levelConfigId = levelConfigId, seed = seed };

    public override string ToString() => $"[LevelMatchData: LevelConfigId={levelConfigId}, Seed={seed}]";
}
