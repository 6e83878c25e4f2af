using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The events that the player takes or took part in.</summary>
public sealed class EventStateModel : SharedStateModel<EventStateData>
{
    [Inject] public EventConcludedSignal eventConcludedSignal = null!;

    public void RefreshUnConcludedEvents() { }

    public bool IsConcluded(string eventId) => true;

    public EventStateData? GetEvent(string eventId) => null;

    public IReadOnlyList<EventStateData> GetUnConcludedEvents() => [];

    public int GetEventScore(string eventId) => 0;

    public int GetPlayerBucket(string eventId) => 0;

    public void SetConcluded(string eventId) { }

    public void SaveEvent(EventStateData row) { }
}
