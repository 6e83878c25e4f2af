using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>How much the game was played.</summary>
public sealed class LumoGlobalRecordData : IStateData
{
    /// <summary>Minutes, over all sessions.</summary>
    public int mGameDuration;

    /// <summary>Starts of the application.</summary>
    public int mSessionNumber;

    public string GetStateName() => "LumoRecordState";
}
