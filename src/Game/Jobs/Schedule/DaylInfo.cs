namespace Game.Jobs;

/// <summary>One day of the level table.</summary>
/// <param name="ReachToNextLevelCount">Weddings to the next level, as the table was designed; the day decides today.</param>
/// <param name="PerMissionNum">At place i: how many jobs have i + 1 tasks.</param>
/// <param name="NextLevelXpNum">Experience to the next level; likewise only designed.</param>
/// <param name="RVprobability">Of 100 tasks, how many should ask for something that a gift opens; the job maker doesn't draw it.</param>
/// <param name="TaskWeight">How likely each kind of task is, in the order of the job maker.</param>
public sealed record DaylInfo(
    int ReachToNextLevelCount, IReadOnlyList<int> PerMissionNum, int NextLevelXpNum, int RVprobability, IReadOnlyList<int> TaskWeight)
{
    private static readonly int[] UsualWeights = [29, 29, 6, 6, 6, 6, 6, 6, 6];

    public DaylInfo(int reach, IReadOnlyList<int> perMission, int xp, int rvProbability) : this(reach, perMission, xp, rvProbability, UsualWeights) { }

    /// <summary>A day without jobs.</summary>
    public DaylInfo() : this(0, [], 0, 0) { }

    public int MissionTotal() => PerMissionNum.Sum();
}
