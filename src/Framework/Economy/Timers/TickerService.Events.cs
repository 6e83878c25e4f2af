/*
 * Runs a countdown for an event, using the time that EventSystemService says is left.
 * StartEventTimer asks EventTimerCooldown for the seconds and starts a timer that doesn't loop,
 * with the event's id as the timer's id.
 */
using Engine;
using Zelvora.Economy;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

public sealed partial class TickerService
{
    [Inject] public EventSystemService eventSystemService = null!;

    /// <summary>Counts down to the event's end, under the event's id; not for one that is over.</summary>
    public void StartEventTimer(string eventID)
    {
        CoreLogger.LogDebug("<color=blue>EventTimer </color>", "Start");
        // An ended event yields 0, which fails the pattern, so no timer starts.
        if (EventTimerCooldown(eventID) is > 0 and var left) StartTimer(left, eventID, looping: false);
    }

    /// <summary>Seconds until the event ends, or 0.</summary>
    public float EventTimerCooldown(string eventID)
    {
        var left = (float)eventSystemService.TimeUntilEventEnds(eventID).TotalSeconds;
        CoreLogger.LogDebug("<color=blue>EventTimer: </color> End Event Date", $"{eventSystemService.eventConfigModel.GetEventEndDate(eventID):s}");
        CoreLogger.LogDebug("<color=blue>EventTimer: </color> Difference in time", $"{left:0}");
        // The time left turns negative once the end has passed, and callers get 0 instead.
        // Rounding affects only the log: 90.4 is logged as 90 but returned whole.
        if (left > 0)
        {
            CoreLogger.LogDebug("<color=blue>EventTimer: </color> New time", $"{left:0}");
            return left;
        }
        CoreLogger.LogDebug("<color=blue>EventTimer: </color>", $"Event {eventID} expired!");
        return 0;
    }
}
