namespace Game.Jobs;

/// <summary>One day of the level table.</summary>
/// <param name="ReachToNextLevelCount">Weddings to the next level, as the table was designed; the day decides today.</param>
/// <param name="PerMissionNum">At place i: how many jobs have i + 1 tasks.</param>
/// <param name="NextLevelXpNum">Experience to the next level; likewise only designed.</param>
/// <param name="RVprobability">Of 100 tasks, how many should ask for something that a gift opens; the job maker doesn't draw it.</param>
public sealed record DaylInfo(int ReachToNextLevelCount, IReadOnlyList<int> PerMissionNum, int NextLevelXpNum, int RVprobability)
{
    /// <summary>How likely each kind of task is, in the order of the job maker.</summary>
    public IReadOnlyList<int> TaskWeight { get; } = [29, 29, 6, 6, 6, 6, 6, 6, 6];

    public int MissionTotal() => PerMissionNum.Sum();
}
