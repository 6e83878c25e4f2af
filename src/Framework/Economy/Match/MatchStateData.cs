using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>One play of a level.</summary>
public sealed class MatchStateData : IStateData
{
    public List<PlayerMatchData> playersMatchData = [];

    /// <summary>None until the first match.</summary>
    public LevelMatchData? levelMatchData;

    public string GetStateName() => "matchState";
}

/// <summary>What is played.</summary>
public sealed class LevelMatchData
{
    /// <summary>None for a match without a level.</summary>
    public string? levelConfigId;

    /// <summary>Everybody who has it draws the same numbers.</summary>
    public int seed;
}
