using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The events that the player takes or took part in. A row that it hands out is changed by <see cref="SaveEvent"/>.</summary>
public sealed class EventStateModel : SharedStateModel<EventStateData>, IEventScores
{
    [Inject] public EventConcludedSignal eventConcludedSignal = null!;

    private List<EventStateData> _unConcludedEvents = [];

    public void RefreshUnConcludedEvents() => _unConcludedEvents = [.. GetAllSharedState().Where(static row => !row.isConcluded)];

    /// <summary>An event without the player is closed for him.</summary>
    public bool IsConcluded(string eventId) => GetEvent(eventId)?.isConcluded ?? true;

    public EventStateData? GetEvent(string eventId) => GetSharedStateItem(eventId);

    public IReadOnlyList<EventStateData> GetUnConcludedEvents() => _unConcludedEvents;

    public int GetEventScore(string eventId) => GetEvent(eventId)?.score ?? 0;

    public int GetPlayerBucket(string eventId) => GetEvent(eventId)?.bucket ?? 0;

    public void SetConcluded(string eventId)
    {
        if (GetEvent(eventId) is not { isConcluded: false } row)
        {
            var reason = GetEvent(eventId) is null ? "Cannot find an event with the specified id" : "Event is already concluded";
            Log.Error($"{Tag}: {reason} : {eventId}");
            return;
        }
        row.isConcluded = true;
        if (SaveEvent(row)) eventConcludedSignal.Dispatch(eventId);
    }

    /// <summary>The server hears of it with the next exchange.</summary>
    public bool SaveEvent(EventStateData row)
    {
        var isSaved = Save(row);
        RefreshUnConcludedEvents();
        return isSaved;
    }

    protected override void OnLoaded() => RefreshUnConcludedEvents();
}
