using System.Globalization;

namespace Game.Jobs;

/// <summary>A computer planner's row.</summary>
public sealed class GLDLeaderboardRoleRankData : GLDLeaderboardBaseData
{
    /// <summary>At the start of the game; the planner's face goes by it.</summary>
    public int Ranking;
    public int InitScore;
    public int Level;

    /// <summary>For the log.</summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"Likes: {InitScore}, Ranking: {Ranking}, LastRanking: {Level}");
}
