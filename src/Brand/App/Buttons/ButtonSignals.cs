using Engine;

namespace Lumora.App;

/// <summary>Every click of every button; scene managers and pop-ups act on the ids and keys that they know.</summary>
public sealed class LumoUIButtonClickSignal : Signal<LumoUINormalButton>;

/// <summary>Clicks every button of that id or key from code, also while touch is blocked.</summary>
public sealed class LumoUIButtonTriggerClickSignal : Signal<LumoUIButtonIDProperty>;
