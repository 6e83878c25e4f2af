/*
 * Answers two questions from fixed tables: which jobs a day has, and which level a score gives.
 * ScheduleManager asks for a day's row when it fills that day and makes the jobs from it, so a
 * changed row reaches only days filled afterwards.
 */
namespace Game.Jobs;

/// <summary>How the game grows: the jobs of each day, and the scores that make a planner's level.</summary>
public static class LevelGLDData
{
    /// <summary>There is no last level.</summary>
    public const int MaxLevel = int.MaxValue;

    /// <summary>From day 1 on.</summary>
    private static readonly DaylInfo[] Days =
    [
        new(3, [1, 0, 0, 0, 0], 100, 24),
        new(3, [0, 1, 0, 0, 0], 100, 24),
        new(3, [0, 1, 1, 0, 0], 100, 24),
        new(3, [0, 2, 0, 0, 0], 100, 24),
        new(3, [0, 1, 1, 0, 0], 100, 24),
        new(3, [0, 1, 2, 0, 0], 100, 24),
        new(3, [1, 1, 1, 0, 0], 100, 24),
        new(4, [1, 1, 1, 0, 0], 120, 26),
        new(4, [0, 2, 1, 0, 0], 130, 28),
        new(4, [1, 1, 2, 0, 0], 150, 30),
        new(5, [0, 1, 0, 1, 0], 160, 32),
        new(5, [0, 1, 1, 1, 0], 180, 32),
        new(5, [0, 1, 1, 1, 0], 200, 34),
        new(6, [1, 0, 1, 1, 0], 220, 36),
        new(6, [1, 1, 1, 1, 0], 240, 36),
        new(6, [0, 1, 2, 1, 0], 260, 37),
        new(6, [0, 1, 1, 1, 1], 260, 37),
        new(6, [0, 2, 0, 0, 1], 260, 37),
        new(6, [0, 1, 1, 1, 1], 260, 37),
        new(6, [1, 1, 1, 1, 1], 260, 37),
        new(6, [1, 0, 1, 0, 1], 260, 37),
        new(6, [1, 1, 1, 1, 1], 260, 37),
        new(6, [0, 2, 1, 1, 1], 260, 37),
    ];

    /// <summary>
    /// Repeats day 23, the last row: five jobs, two of them with two tasks.
    /// </summary>
    private static readonly DaylInfo Later = new(6, [0, 2, 1, 1, 1], 260, 37);

    /// <summary>
    /// Each score reached adds a level: 60 reaches two entries and gives level 3. The length is
    /// also the cap, so 2960 already gives level 20.
    /// </summary>
    private static readonly int[] LevelScores =
        [10, 60, 120, 180, 250, 330, 430, 550, 680, 830, 990, 1170, 1370, 1590, 1830, 2090, 2390, 2660, 2960, 3260];

    /// <summary>
    /// Day 24 gets the later row, and so does day 0 or below.
    /// </summary>
    public static DaylInfo GetRelevantLevelInfo(int day) => day >= 1 && day <= Days.Length ? Days[day - 1] : Later;

    /// <summary>The level of a collected score, 1 to 20.</summary>
    public static int GetRealLevel(int score) => Math.Min(1 + LevelScores.Count(s => s <= score), LevelScores.Length);
}
