using System.Text.Json.Serialization;

namespace Game.Jobs;

/// <summary>One day with its jobs.</summary>
public sealed class ScheduleElement
{
    public int DayNum;

    /// <summary>The jobs' keys, in the order made.</summary>
    public List<string> CustomKey = [];

    /// <summary>Stored as false: whether a day is over, its jobs tell.</summary>
    public bool completeToday;

    /// <summary>The same objects as in the task record.</summary>
    [JsonIgnore] public List<TaskSystem> CustomsTask = [];

    /// <summary>The jobs have been found in this run.</summary>
    [JsonIgnore] public bool HaveLink;
}
