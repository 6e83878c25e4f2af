namespace Game.Jobs;

/// <summary>The ranking that a new game starts with.</summary>
public sealed class GLDLeaderboardStateData
{
    /// <summary>May stand in the text; the player's name is asked for in the game.</summary>
    public string MainRoleNickName = "";
    public List<GLDLeaderboardRoleRankData> RankDatas = [];

    /// <summary>For the log, a row a line.</summary>
    public override string ToString() => $"MainRoleNickName: {MainRoleNickName}, RankDatas: \n{string.Concat(RankDatas.Select(static r => $"{r}\n"))}";
}
