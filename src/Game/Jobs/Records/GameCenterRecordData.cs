using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameCenterRecordData : IStateData
{
    public Dictionary<string, int> m_RoleBehaviorData = [];

    public string GetStateName() => "GameCenterRecord";
}
