namespace Zelvora.Persistence;

/// <summary>Knows how the player stands in events, for requests that ask for leaderboards.</summary>
public interface IEventScores
{
    int GetEventScore(string eventId);

    /// <summary>The group of players whom the event compares.</summary>
    int GetPlayerBucket(string eventId);
}
