namespace Game.Jobs;

/// <summary>The calendar: a cycle of days with their jobs.</summary>
public sealed class ScheduleData
{
    public List<ScheduleElement> ScheduleElements = [];

    /// <summary>Counted from 1 over the whole game; 0 before there is a schedule.</summary>
    public int CurDayNum;
    public int StartDay;

    /// <summary>One past the last day.</summary>
    public int EndDay;

    /// <summary>The last day is done and the next cycle not made yet.</summary>
    public bool NeedNewCircle;

    /// <summary>The current day, or the one that the next cycle will begin with.</summary>
    public int ReachedDay => NeedNewCircle ? CurDayNum + 1 : CurDayNum;
}
