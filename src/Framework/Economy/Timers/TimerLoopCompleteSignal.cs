using Engine;

namespace Zelvora.Persistence;

/// <summary>A countdown has reached zero; carries its id.</summary>
public sealed class TimerLoopCompleteSignal : Signal<string>;
