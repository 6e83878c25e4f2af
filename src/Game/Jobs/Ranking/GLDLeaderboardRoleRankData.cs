namespace Game.Jobs;

/// <summary>A computer planner's row.</summary>
public sealed class GLDLeaderboardRoleRankData
{
    /// <summary>The name shown.</summary>
    public string RoleId = "";
    public int Ranking;
    public int InitScore;
    public int Level;
}
