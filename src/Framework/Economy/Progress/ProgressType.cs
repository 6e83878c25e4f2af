namespace Zelvora.Economy;

/// <summary>The parts of the player's progress that restrictions know by these names.</summary>
public enum ProgressType
{
    maxLevel,
    rank,
    xp,
    topScore,
}
