namespace Game.Wedding;

/// <summary>The days that groups of dancers belong to. All can dance from the first day on.</summary>
public static class VowstepDancerConfidData
{
    private static readonly Dictionary<WeddingStepType, int[]> m_LockConfigData = new()
    {
        [WeddingStepType.Classical] = [1, 4, 7],
        [WeddingStepType.Modern] = [2, 5, 9, 15, 17, 22],
    };

    public static int CountOf(WeddingStepType type) => m_LockConfigData[type].Length;

    /// <param name="index">From 1; 1 for a group that doesn't exist.</param>
    public static int GetLockLevel(WeddingStepType type, int index) => m_LockConfigData[type].ElementAtOrDefault(index - 1) is > 0 and var day ? day : 1;
}
