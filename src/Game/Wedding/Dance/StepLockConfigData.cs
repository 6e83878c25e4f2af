using static Lumora.Content.LumoLockType;

namespace Game.Wedding;

/// <summary>The locks of a style's twelve moves, in their order.</summary>
public sealed class StepLockConfigData(WeddingStepType type)
{
    private static readonly int[] ClassicalDays = [6, 8, 10, 12, 15, 17, 20], ModernDays = [6, 7, 9, 12, 13, 16, 19];

    public List<StepLockInfo> lockDataList { get; } =
    [
        new(Non, 0), new(Non, 0), new(RV, 0), new(Non, 0), new(Non, 0),
        .. (type == WeddingStepType.Classical ? ClassicalDays : ModernDays).Select(static day => new StepLockInfo(Level, day)),
    ];

    /// <summary>The order in which the moves are offered, as places in <see cref="lockDataList"/>; the same for every player.</summary>
    public List<int> GetSortArray(int roleLevel) => [.. Enumerable.Range(0, lockDataList.Count)];
}
