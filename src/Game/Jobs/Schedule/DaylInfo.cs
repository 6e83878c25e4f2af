namespace Game.Jobs;

/// <summary>One day of the level table.</summary>
/// <param name="PerMissionNum">At place i: how many jobs have i + 1 tasks.</param>
public sealed record DaylInfo(IReadOnlyList<int> PerMissionNum)
{
    /// <summary>How likely each kind of task is, in the order of the job maker.</summary>
    public IReadOnlyList<int> TaskWeight { get; } = [29, 29, 6, 6, 6, 6, 6, 6, 6];

    public int MissionTotal() => PerMissionNum.Sum();
}
