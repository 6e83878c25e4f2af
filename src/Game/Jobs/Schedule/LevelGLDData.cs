namespace Game.Jobs;

/// <summary>How the game grows: the jobs of each day, and the scores that make a planner's level.</summary>
public static class LevelGLDData
{
    /// <summary>From day 1 on.</summary>
    private static readonly DaylInfo[] Days =
    [
        new([1, 0, 0, 0, 0]),
        new([0, 1, 0, 0, 0]),
        new([0, 1, 1, 0, 0]),
        new([0, 2, 0, 0, 0]),
        new([0, 1, 1, 0, 0]),
        new([0, 1, 2, 0, 0]),
        new([1, 1, 1, 0, 0]),
        new([1, 1, 1, 0, 0]),
        new([0, 2, 1, 0, 0]),
        new([1, 1, 2, 0, 0]),
        new([0, 1, 0, 1, 0]),
        new([0, 1, 1, 1, 0]),
        new([0, 1, 1, 1, 0]),
        new([1, 0, 1, 1, 0]),
        new([1, 1, 1, 1, 0]),
        new([0, 1, 2, 1, 0]),
        new([0, 1, 1, 1, 1]),
        new([0, 2, 0, 0, 1]),
        new([0, 1, 1, 1, 1]),
        new([1, 1, 1, 1, 1]),
        new([1, 0, 1, 0, 1]),
        new([1, 1, 1, 1, 1]),
        new([0, 2, 1, 1, 1]),
    ];

    private static readonly DaylInfo Later = new([0, 2, 1, 1, 1]);

    private static readonly int[] LevelScores =
        [10, 60, 120, 180, 250, 330, 430, 550, 680, 830, 990, 1170, 1370, 1590, 1830, 2090, 2390, 2660, 2960, 3260];

    public static DaylInfo GetRelevantLevelInfo(int day) => day >= 1 && day <= Days.Length ? Days[day - 1] : Later;

    /// <summary>The level of a collected score, 1 to 20.</summary>
    public static int GetRealLevel(int score) => Math.Min(1 + LevelScores.Count(s => s <= score), LevelScores.Length);
}
