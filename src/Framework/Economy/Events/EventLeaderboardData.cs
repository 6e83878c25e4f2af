namespace Zelvora.Economy;

public sealed class EventLeaderboardData
{
    /// <summary>-1 when the player has no place in it.</summary>
    public int rank = -1;

    public List<LeaderboardPlayerData> leaderboardData = [];
}

/// <summary>For games that keep the scores of events in a form of their own.</summary>
public sealed class EventScores;
