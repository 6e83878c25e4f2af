namespace Game.Jobs;

/// <summary>The ranking that a new game starts with.</summary>
public sealed class GLDLeaderboardStateData
{
    public List<GLDLeaderboardRoleRankData> RankDatas = [];
}
