using Engine;

namespace Zelvora.Platform;

/// <summary>The server has sent the player's friends.</summary>
public sealed class RelationshipsUpdateSignal : Signal;

/// <summary>Carries the levels whose scores have come.</summary>
public sealed class RelationshipsScoresUpdateSignal : Signal<HashSet<string>>;
