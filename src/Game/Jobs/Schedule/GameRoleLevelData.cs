namespace Game.Jobs;

/// <summary>What the player has reached. The level that the player sees is the schedule's current day.</summary>
public sealed class GameRoleLevelData
{
    public int LevelNum = 1;
    public int CurLevelCompleteNum;
    public int CurLevelXpNum;
    public int TotalCompleteNum;

    /// <summary>Jobs made so far; the first ones follow a script.</summary>
    public int CreateTaskNum;
    public int ScoreNum;

    /// <summary>The rank last shown.</summary>
    public int CurRank = 50;

    /// <summary>Jobs opened so far; gives the next mission id.</summary>
    public int StartTaskIndex;
    public bool sendDefaultInfo;

    /// <summary>Everything is counted upwards.</summary>
    public bool IsPossible => LevelNum >= 0 && CurLevelCompleteNum >= 0 && CurLevelXpNum >= 0 && TotalCompleteNum >= 0
        && CreateTaskNum >= 0 && ScoreNum >= 0 && CurRank >= 0 && StartTaskIndex >= 0;

    public void Init()
    {
        (LevelNum, CurLevelCompleteNum, CurLevelXpNum, TotalCompleteNum) = (1, 0, 0, 0);
        (CreateTaskNum, ScoreNum, CurRank, StartTaskIndex) = (0, 0, 50, 0);
    }

    public void ResetTaskCreatedNum() => (CreateTaskNum, StartTaskIndex) = (0, 0);
}
