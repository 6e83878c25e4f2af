namespace Game.Hub;

/// <summary>How a day of the calendar lies to the current one.</summary>
public enum CalendarSate
{
    None = 0,
    Previously = 1,
    Current = 2,
    Future = 3,
}
