using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameCenterRecordData : IStateData
{
    /// <summary>Different things that the player has done, by key, in their order.</summary>
    public Dictionary<string, List<string>> m_HistoryData = [];

    /// <summary>The steps already reported, by key.</summary>
    public Dictionary<string, List<int>> m_CountData = [];

    /// <summary>Counters by key.</summary>
    public Dictionary<string, int> m_RoleBehaviorData = [];

    public string GetStateName() => "GameCenterRecord";

    public string ToLogString() => "GameCenter HistoryData:\n" + string.Concat(m_HistoryData.Select(static h => $"{h.Key} = {h.Value.Count}\n"));
}
