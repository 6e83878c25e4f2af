using Engine;
using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class RankStateData : IStateData
{
    private const string SeedPath = "gld/gld_leadboard_npcdata";

    /// <summary>The planners are there.</summary>
    public bool inited;
    public RankData RankData = new();

    public string GetStateName() => "RankStateData";

    public string ToLogString() => GetStateName();

    /// <summary>True when the planners were read just now; while their text can't be read, the next start tries again.</summary>
    public bool Init() => !inited && (inited = InitData());

    private bool InitData()
    {
        if (GameRankDataBase.LoadData<GLDLeaderboardStateData>(SeedPath) is not { RankDatas: { Count: > 0 } planners }) return false;
        RankData = new RankData { items = planners };
        Log.Debug($"The ranking begins with {planners.Count} planners");
        return true;
    }
}
