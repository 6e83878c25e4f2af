using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>How far the player has come.</summary>
public sealed class ProgressStateData : IStateData
{
    /// <summary>The highest level won.</summary>
    public int maxLevel;

    public int xp;
    public int topScore;
    public int rankIndex;

    /// <summary>Named counters.</summary>
    public List<GameElementData> progress = [];

    public string GetStateName() => "progressState";

    public string ToLogString() =>
        $"ProgressStateData: Progress:{progress.ArrayString()}, maxLevel:{maxLevel}, rank:{rankIndex}, xp:{xp}, topScore:{topScore}";
}
