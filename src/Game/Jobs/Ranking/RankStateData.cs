using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class RankStateData : IStateData
{
    public bool inited;
    public RankData RankData = new();

    public string GetStateName() => "RankStateData";
}
