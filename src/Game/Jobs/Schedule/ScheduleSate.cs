namespace Game.Jobs;

/// <summary>What the calendar has to show when it opens next.</summary>
public enum ScheduleSate
{
    None = 0,
    UpdateDay = 1,
    UpdateCircle = 2,
}
