namespace Lumora.Content;

/// <summary>
/// Which values belong to which level. Values may rise or fall from level to level, and levels may be numbered upwards or downwards;
/// the index of a level counts from 0 at the start in any case.
/// </summary>
public abstract class LumoNumericalLevelConfigData(int startValue, bool valueIsRising, int startLevel, int fullLevel)
{
    public int StartValue { get; } = startValue;

    public bool ValueIsRising { get; } = valueIsRising;

    public int StartLevel { get; } = startLevel;

    public int FullLevel { get; } = fullLevel;

    public bool LevelIsAscending => StartLevel < FullLevel;

    /// <summary>The value where a level starts, and how far it is to the next.</summary>
    public abstract (int First, int Second) GetLevelDataByIndex(int levelIndex);

    public abstract int GetLevelIndexByValue(int value);

    public (int First, int Second) GetLevelData(int level)
    {
        level = Limit(level);
        return GetLevelDataByIndex(LevelIsAscending ? level - StartLevel : StartLevel - level);
    }

    public int GetLevelByValue(int value)
    {
        long index = GetLevelIndexByValue(value);
        return Limit(LevelIsAscending ? StartLevel + index : StartLevel - index);
    }

    public float GetLevelProgress(int value, out int level)
    {
        level = GetLevelByValue(value);
        var (first, interval) = GetLevelData(level);
        var way = Way(first, value);
        return interval == 0 ? way > 0 ? 1 : 0 : Math.Clamp((float)way / interval, 0, 1);
    }

    public bool LevelIsFull(int value)
    {
        var (first, interval) = GetLevelData(FullLevel);
        return Way(first, value) >= interval;
    }

    public bool LevelIsEmpty(int value) => Way(GetLevelData(StartLevel).First, value) < 0;

    /// <summary>How far a value lies behind another, in the direction in which values move.</summary>
    protected long Way(int from, int to) => ValueIsRising ? (long)to - from : (long)from - to;

    /// <summary>The value some way behind another, no further than numbers reach.</summary>
    protected int Along(int from, long way) => Whole(ValueIsRising ? from + way : from - way);

    protected static int Whole(long number) => (int)Math.Clamp(number, int.MinValue, int.MaxValue);

    private int Limit(long level) => (int)Math.Clamp(level, Math.Min(StartLevel, FullLevel), Math.Max(StartLevel, FullLevel));
}

/// <summary>Each level is as long as every other.</summary>
public sealed class LumoNumericalLevelFixedIntervalConfigData(int interval, int startValue, bool valueIsRising, int startLevel, int fullLevel)
    : LumoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel)
{
    public int Interval { get; } = interval;

    public override (int First, int Second) GetLevelDataByIndex(int levelIndex) => (Along(StartValue, (long)levelIndex * Interval), Interval);

    public override int GetLevelIndexByValue(int value) => Interval == 0 ? 0 : Whole(Way(StartValue, value) / Interval);
}

/// <summary>Each level has its own length; before the first and after the last they go on as those do.</summary>
public sealed class LumoNumericalLevelNonFixedIntervalConfigData : LumoNumericalLevelConfigData
{
    public LumoNumericalLevelNonFixedIntervalConfigData(int[]? intervals, int startValue, bool valueIsRising, int startLevel, int fullLevel)
        : base(startValue, valueIsRising, startLevel, fullLevel)
    {
        LevelIntervals = intervals ?? [];
        LevelStartValues = new int[LevelIntervals.Length];
        for (var i = 0; i < LevelStartValues.Length; i++) LevelStartValues[i] = i == 0 ? startValue : EndOf(i - 1);
    }

    public int[] LevelIntervals { get; }

    public int[] LevelStartValues { get; }

    public override (int First, int Second) GetLevelDataByIndex(int levelIndex)
    {
        var count = LevelIntervals.Length;
        if (count == 0) return (0, 0);
        if (levelIndex < 0) return (Along(StartValue, (long)levelIndex * LevelIntervals[0]), LevelIntervals[0]);
        return levelIndex < count
            ? (LevelStartValues[levelIndex], LevelIntervals[levelIndex])
            : (Along(EndOf(count - 1), ((long)levelIndex - count) * LevelIntervals[^1]), LevelIntervals[^1]);
    }

    public override int GetLevelIndexByValue(int value)
    {
        var count = LevelIntervals.Length;
        if (count == 0) return 0;
        var before = -Way(StartValue, value);
        if (before > 0) return LevelIntervals[0] == 0 ? 0 : Whole(-((before + LevelIntervals[0] - 1) / LevelIntervals[0]));
        for (var i = 0; i < count; i++)
            if (Way(LevelStartValues[i], value) < LevelIntervals[i]) return i;
        return LevelIntervals[^1] == 0 ? count : Whole(count + Way(EndOf(count - 1), value) / LevelIntervals[^1]);
    }

    private int EndOf(int index) => Along(LevelStartValues[index], LevelIntervals[index]);
}
