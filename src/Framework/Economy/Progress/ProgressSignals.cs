using Engine;

namespace Zelvora.Economy;

/// <summary>Carries the index of the new rank.</summary>
public sealed class RankUpSignal : Signal<int>;

/// <summary>Carries the new top score.</summary>
public sealed class TopScoreSignal : Signal<int>;

/// <summary>A level was won for the first time that is higher than all won before; carries it.</summary>
public sealed class FirstWinInLevelSignal : Signal<int>;
