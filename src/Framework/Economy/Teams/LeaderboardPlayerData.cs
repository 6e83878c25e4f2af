/*
 * Holds one board row as plain public fields; they are numbers and an immutable string, so
 * changing a clone leaves its source as it was.
 */
namespace Zelvora.Economy;

/// <summary>One row of a board of players.</summary>
public sealed class LeaderboardPlayerData
{
    public long playerId;
    public int score;
    public int rank;
    public string playerName = "";

    public LeaderboardPlayerData Clone() => new() { playerId = playerId, score = score, rank = rank, playerName = playerName };

    public override string ToString() => $"[LeaderboardPlayerData: playerId={playerId}, score={score}, rank={rank}, playerName={playerName}]";
}
