using Engine;

namespace Zelvora.Economy;

/// <summary>Carries a copy of the match as it begins.</summary>
public sealed class MatchStartSignal : Signal<MatchStateData>;

/// <summary>The match has ended, and its results belong to the player.</summary>
public sealed class MatchEndSignal : Signal;

/// <summary>For games that go on with a stored match.</summary>
public sealed class MatchRestoreSignal : Signal<MatchStateData>;

/// <summary>The score is about to change; carries the old one.</summary>
public sealed class MatchScoreUpdatedSignal : Signal<int>;

public sealed class RequestMatchStartSignal : Signal;
