using System.Globalization;
using Engine;
using Zelvora.Economy;

namespace Zelvora.Persistence;

public sealed partial class TickerService
{
    [Inject] public EventSystemService eventSystemService = null!;

    /// <summary>Counts down to the event's end, under the event's id; not for one that is over.</summary>
    public void StartEventTimer(string eventID)
    {
        Log.Info("<color=blue>EventTimer </color>: Start");
        if (EventTimerCooldown(eventID) is > 0 and var left) StartTimer(left, eventID, looping: false);
    }

    /// <summary>Seconds until the event ends, or 0.</summary>
    public float EventTimerCooldown(string eventID)
    {
        var left = (float)eventSystemService.TimeUntilEventEnds(eventID).TotalSeconds;
        var end = eventSystemService.eventConfigModel.GetEventEndDate(eventID);
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"<color=blue>EventTimer: </color>: End Event Date {end:s}, difference in time {left}"));
        if (left > 0) return left;
        Log.Info($"<color=blue>EventTimer: </color>: Event {eventID} expired!");
        return 0;
    }
}
