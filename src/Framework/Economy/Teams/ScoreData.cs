/*
 * Ties a score to a player's id, held here as text; a clone is independent because neither field
 * can be changed in place.
 */
namespace Zelvora.Economy;

/// <summary>A player's score.</summary>
public sealed class ScoreData
{
    public string playerId = "";
    public int score;

    public ScoreData() { }

    public ScoreData(string playerId, int score) => (this.playerId, this.score) = (playerId, score);

    public ScoreData Clone() => new(playerId, score);

    public override string ToString() => $"[ScoreData: playerId={playerId}, score={score}]";
}
