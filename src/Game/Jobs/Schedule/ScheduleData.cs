namespace Game.Jobs;

/// <summary>The calendar: a cycle of days with their jobs.</summary>
public sealed class ScheduleData
{
    /// <summary>Far more than a cycle has.</summary>
    private const int MostDays = 100;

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

    /// <summary>Damaged values could ask for days without end, or for the calendar to begin anew.</summary>
    public bool IsPossible => ScheduleElements?.TrueForAll(static day => day is { CustomKey: not null }) == true
        && (IsNew || StartDay > 0 && StartDay <= CurDayNum && CurDayNum < EndDay && EndDay - StartDay <= MostDays);

    /// <summary>There is no schedule yet.</summary>
    private bool IsNew => CurDayNum == 0 && StartDay == 0 && EndDay == 0 && ScheduleElements.Count == 0;

    /// <summary>The current day's place in the cycle, from 1.</summary>
    public int GetCurOrder() => CurDayNum - StartDay + 1;

    public bool AllComplete() => ScheduleElements.TrueForAll(static day => day.completeToday);

    /// <summary>The days go, the counters stay.</summary>
    public void ResetList() => ScheduleElements.Clear();

    /// <summary>No schedule yet.</summary>
    public void Init()
    {
        ResetList();
        (CurDayNum, StartDay, EndDay, NeedNewCircle) = (0, 0, 0, false);
    }
}
