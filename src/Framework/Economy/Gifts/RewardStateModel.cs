using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// Remembers which gifts the player has had, and tells the next one. A series is remembered for one round at most: a gift that comes
/// again begins a new one.
/// </summary>
public sealed class RewardStateModel : StateModel<RewardStateData>
{
    private const string Never = "2015-01-01T00:00:00Z";

    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public RewardItemConfigModel rewardItemConfigModel = null!;
    [Inject] public ServerTime serverTime = null!;

    public RewardStateData GetData() => GetState();

    /// <summary>What was collected of this series and still belongs to it, the last one at the end.</summary>
    public List<RewardItemData> GetRewardHistory(string rewardConfigId)
    {
        var ids = rewardItemConfigModel.GetRewards(rewardConfigId).ConvertAll(static item => item.id);
        return _data.rewards.FindAll(entry => entry.rewardConfigId == rewardConfigId && ids.Contains(entry.rewardItemConfigId))
            .ConvertAll(static entry => entry.Clone());
    }

    public List<RewardItemConfigData> GetRewardItemHistory(string rewardConfigId) =>
        GetRewardHistory(rewardConfigId).ConvertAll(entry => rewardItemConfigModel.GetItemById(entry.rewardItemConfigId)!);

    public List<int> GetRewardIndexHistory(string rewardConfigId) => GetRewardItemHistory(rewardConfigId).ConvertAll(static item => item.index);

    public int GetLastRewardIndex(string id) => GetLastReward(id)?.index ?? 0;

    public RewardItemConfigData? GetLastReward(string rewardConfigId) => GetRewardItemHistory(rewardConfigId).LastOrDefault();

    /// <summary>A date long ago when there was none, or nobody knows it.</summary>
    public string GetLastRewardedDate(string rewardConfigId) =>
        GetRewardHistory(rewardConfigId).LastOrDefault() is { rewardDate: { Length: > 0 } date } ? date : Never;

    /// <summary>What a collection gives next; none only of a series without gifts.</summary>
    public RewardItemConfigData? NextReward(string rewardConfigId)
    {
        var items = rewardItemConfigModel.GetRewards(rewardConfigId);
        if (GetLastReward(rewardConfigId) is not { } last) return items.FirstOrDefault();
        var next = items.FindIndex(item => item.id == last.id) + RewardSkip(rewardConfigId);
        if (next < items.Count) return items[next];
        return items[IsCalendar(rewardConfigId) ? 0 : next % items.Count];
    }

    /// <summary>How many gifts the next collection moves on. Only a calendar skips what was missed.</summary>
    public int RewardSkip(string rewardConfigId)
    {
        if (!IsCalendar(rewardConfigId)) return 1;
        var delays = rewardConfigModel.GetDelays(rewardConfigId);
        if (delays.Count != 1)
        {
            Log.Error($"{Tag}: RewardConfigId {rewardConfigId} is Advent but has more than one delay or none at all, set to only have one delay value");
            return 0;
        }
        var last = GetLastRewardedDate(rewardConfigId);
        var isInDays = rewardConfigModel.GetDelayType(rewardConfigId) == DelayType.Days;
        var elapsed = isInDays ? ServerTime.GetDateStart(serverTime.GetLocalTime()) - ServerTime.ToLocal(last) : serverTime.GetTimeSince(last);
        return delays[0] <= 0 ? 1 : Math.Max((int)((isInDays ? elapsed.TotalDays : elapsed.TotalHours) / delays[0]), 1);
    }

    /// <summary>The wait before the next gift, in the unit of its series; none when the series knows no waiting.</summary>
    public int? GetNextDelay(string rewardConfigId)
    {
        var delays = rewardConfigModel.GetDelays(rewardConfigId);
        return delays.Count > 0 && NextReward(rewardConfigId) is { } next ? delays[(int)((uint)next.index % delays.Count)] : null;
    }

    /// <summary>The player has the gift now.</summary>
    public bool ClaimReward(string rewardConfigId, string rewardItemConfigId)
    {
        var gift = new RewardItemData
        {
            rewardConfigId = rewardConfigId, rewardItemConfigId = rewardItemConfigId, rewardDate = serverTime.GetAsServerString(),
        };
        if (_data.rewards.Exists(entry => (entry.rewardConfigId, entry.rewardItemConfigId) == (rewardConfigId, rewardItemConfigId))) ResetRewards(rewardConfigId);
        _data.rewards.Add(gift);
        return Save();
    }

    /// <summary>Forgets the series. Stored with the next change.</summary>
    public void ResetRewards(string rewardConfigId) => _data.rewards.RemoveAll(entry => entry.rewardConfigId == rewardConfigId);

    /// <summary>So is a series of no known kind.</summary>
    private bool IsCalendar(string rewardConfigId) => rewardConfigModel.GetRewardType(rewardConfigId) == RewardType.Advent;
}
