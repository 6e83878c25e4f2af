using Engine;

namespace Zelvora.Persistence;

/// <summary>A countdown.</summary>
public sealed class TickerObject
{
    public RoutineHandle? routine;

    /// <summary>The last tick, with its fraction of a second; none before the first one.</summary>
    public DateTime? lastSystemTime;

    /// <summary>Which clock told it. Times of two clocks are never compared.</summary>
    public bool isServerTime;

    /// <summary>Ends it with its next tick.</summary>
    public bool stop;
    public double minutes;
    public double seconds;

    /// <summary>In seconds.</summary>
    public double timeLeft;

    /// <summary>Like 2:06.</summary>
    public string timerCounter = "";
}
