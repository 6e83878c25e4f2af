using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>How much the game was played, and small facts by key.</summary>
public sealed class LumoGlobalRecordData : IStateData
{
    /// <summary>Minutes, over all sessions.</summary>
    public int mGameDuration;

    /// <summary>Starts of the application.</summary>
    public int mSessionNumber;
    public bool mFirstTimeFlowOver;
    public int mFunnelSceneCount;
    public GPType curLocalGpType;
    public GPType curGpType;

    /// <summary>A JSON object with the facts.</summary>
    public string SaveStr = "";

    public string GetStateName() => "LumoRecordState";

    public string ToLogString() => GetStateName();

    public override string ToString() => GetStateName();
}
