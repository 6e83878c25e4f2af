using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The stored ranking of the computer planners.</summary>
public sealed class RankSaveModule : StateModel<RankStateData>
{
    public RankData RankData => _data.RankData;

    public void SaveState() => Save();

    protected override void ValidateInit()
    {
        if (_data.Init()) Save();
    }
}
