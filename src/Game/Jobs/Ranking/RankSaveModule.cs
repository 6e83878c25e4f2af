using System.Text.Json;
using Engine;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The stored ranking of the computer planners.</summary>
public sealed class RankSaveModule : StateModel<RankStateData>
{
    private const string SeedPath = "gld/gld_leadboard_npcdata";

    public RankData RankData => _data.RankData;

    public void SaveState() => Save();

    /// <summary>The first rows come from a text; while it can't be read, the next start tries again.</summary>
    protected override void ValidateInit()
    {
        if (_data.inited || GameRankDataBase.LoadData<GLDLeaderboardStateData>(SeedPath) is not { RankDatas: { Count: > 0 } planners }) return;
        (_data.RankData.items, _data.inited) = (planners, true);
        Save();
    }
}
