using Engine;

namespace Zelvora.Economy;

/// <summary>The event's time is over; carries its id.</summary>
public sealed class EventEndedSignal : Signal<string>;

/// <summary>The event is closed for the player; carries its id.</summary>
public sealed class EventConcludedSignal : Signal<string>;
