using Engine;
using static Game.Jobs.WeddingResultType;

namespace Game.Jobs;

/// <summary>What wishes are worth, and how a wedding is rated.</summary>
public static class WeddingResultGLD
{
    /// <summary>By the number of wishes, then by how many of them came true.</summary>
    private static readonly WeddingResultType[][] Ratings =
    [
        [Good, Excellent],
        [Good, Excellent, Amazing],
        [Good, Great, Excellent, Amazing],
        [Good, Good, Great, Excellent, Amazing],
        [Good, Good, Great, Great, Excellent, Amazing],
    ];

    public static int GetScore(TaskType type, bool complete) => type.IsBounsTask() ? complete ? 25 : 10 : complete ? 10 : 5;

    public static WeddingResultType GetResultType(int total, int complete)
    {
        Log.Debug($"{complete}---------{total}");
        if (total < 1 || total > Ratings.Length || complete < 0) return Good;
        var row = Ratings[total - 1];
        return row[Math.Min(complete, row.Length - 1)];
    }
}
