namespace Zelvora.Economy;

/// <summary>Where a player stands in a match, or how a level ended.</summary>
public enum MatchStatus
{
    Lost,
    Pause,
    Playing,
    Ready,
    Won,
}
