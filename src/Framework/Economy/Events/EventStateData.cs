using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The player's part in an event. The server makes it when the player registers.</summary>
public sealed class EventStateData : ISharedData
{
    public string id = "";
    public int score;
    public int progressionIndex;
    public string playerName = "";

    /// <summary>The group in which the player competes.</summary>
    public int bucket;

    /// <summary>The player has seen how it ended.</summary>
    public bool isConcluded;

    public string GetTableName() => "event_state";

    public string GetId() => id;

    public string ToLogString() => $"[EventSharedData: Id={id}, Score={score}, ProgressionIndex={progressionIndex}, PlayerName={playerName}, " +
        $"Bucket={bucket}, IsConcluded={isConcluded}";
}
