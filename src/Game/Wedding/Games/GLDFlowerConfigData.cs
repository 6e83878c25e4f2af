namespace Game.Wedding;

/// <summary>Who has planned weddings for longer catches bouquets faster.</summary>
public static class GLDFlowerConfigData
{
    /// <param name="level">The day of the game; any number will do.</param>
    public static GLDFlowerItemData GetItemData(int level)
    {
        var (countdown, ring) = level switch
        {
            1 => (1, 1.5f),
            2 or 3 or 4 => (0.8f, 1.25f),
            >= 5 and <= 17 => (0.7f, 1),
            18 or 19 => (0.65f, 0.9f),
            >= 20 and <= 23 => (0.65f, 0.85f),
            24 or 25 => (0.6f, 0.85f),
            _ => (0.6f, 0.8f),
        };
        return new GLDFlowerItemData { minTime = countdown, maxTime = countdown, buttonTime = ring };
    }
}
