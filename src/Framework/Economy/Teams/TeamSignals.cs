using Engine;

namespace Zelvora.Economy;

/// <summary>The server has told the team's score.</summary>
public sealed class TeamScoreUpdatedSignal : Signal<int>;

/// <summary>The player has another team, or the server has changed the membership.</summary>
public sealed class TeamStateUpdatedSignal : Signal;

public sealed class RankChangedSignal : Signal<RankChange>;
