namespace Game.Jobs;

/// <summary>The computer planners, the best first.</summary>
public sealed class RankData
{
    public List<GLDLeaderboardRoleRankData> items = [];

    /// <summary>When the game was last closed properly; none before.</summary>
    public DateTime? LastLeaveTime;
}
