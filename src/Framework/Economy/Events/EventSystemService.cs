using Engine;

namespace Zelvora.Economy;

/// <summary>Runs the events, one at a time, and asks the server about them.</summary>
public sealed class EventSystemService
{
    [Inject] public EventConfigModel eventConfigModel = null!;
    [Inject] public EventStateModel eventStateModel = null!;
    [Inject] public EventEndedSignal eventEndedSignal = null!;

    public void PopulateNextEvents() { }

    public List<EventConfigData> GetAvailableEvents() => [];

    public List<EventStateData> GetCurrentEvents() => [];

    public bool HaveAvailableEvents() => false;

    public bool HaveCurrentEvents() => false;

    public EventDispatch CheckEventState() => EventDispatch.noEvents;

    public Promise<EventStateData> RegisterToEvent(string eventID) => Declined<EventStateData>();

    public Promise<EventStateData> RegisterToEvent() => Declined<EventStateData>();

    public Promise<EventLeaderboardData> GetTopLeaderboard(string eventID) => Promise<EventLeaderboardData>.Resolved(new());

    public Promise<EventLeaderboardData> GetRankAndNeighbours(string eventID) => Declined<EventLeaderboardData>();

    public void UpdateEventScore(string eventID, int score) { }

    public string GetRandomLevelForEvent(string eventID) => "";

    public TimeSpan TimeUntilEventEnds(string eventId) => TimeSpan.Zero;

    public string TimeUntilEventEndsFormatted(string eventId, string dailyTimeFormat, string intraDayTimeFormat) => "";

    public List<EventStateData> GetEndedEvents() => [];

    public void LoadAvailableEventBannersToCache() { }

    private static Promise<T> Declined<T>()
    {
        var promise = new Promise<T>();
        promise.Reject("There are no events.");
        return promise;
    }
}
