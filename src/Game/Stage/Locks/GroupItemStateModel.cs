using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>What gifts have opened in a scene, by groups of items, until the scene ends. Nothing of it is stored.</summary>
public sealed class GroupItemStateModel : ILumoLockStateModel
{
    private const string DEFAULT_GROUP_ID = "default";

    private readonly Dictionary<string, TempUnlockInfo> groupTempUnlockInfos = [];

    public string CurrGroupId { get; private set; } = DEFAULT_GROUP_ID;

    public TempUnlockInfo CurrGroupTempUnlockInfo => GetGroupTempUnlockInfo(CurrGroupId);

    public void TempUnlockItem(string itemId) => TempUnlockCurrGroupItem(itemId);

    public bool IsTempUnlocked(string itemId) => IsCurrGroupItemTempUnlocked(itemId);

    public void ClearTempUnlockFlags() => ClearCurrGroupTempUnlockInfos();

    /// <summary>Here it is the same as opening it for now.</summary>
    public void OwnItem(string itemId) => TempUnlockCurrGroupItem(itemId);

    public bool IsItemOwned(string itemId) => IsCurrGroupItemTempUnlocked(itemId);

    /// <summary>The last gift of a group opens all of it.</summary>
    public void TempUnlockCurrGroupItem(string itemId)
    {
        var group = CurrGroupTempUnlockInfo;
        if (group.unlockedItemIds.Add(itemId) && group.MaxLockCount > 0 && group.unlockedItemIds.Count == group.MaxLockCount)
            LumoRoot.GetInstance<UpdateRvStatusSignal>().Dispatch();
    }

    public bool IsCurrGroupItemTempUnlocked(string itemId) =>
        CurrGroupTempUnlockInfo is var group && (group.IsOpen || group.unlockedItemIds.Contains(itemId));

    public void ClearCurrGroupTempUnlockInfos() => CurrGroupTempUnlockInfo.unlockedItemIds.Clear();

    /// <param name="groupId">Empty for the default one.</param>
    /// <param name="maxLockCount">After so many gifts the whole group is open; 0 or less: never.</param>
    public void SwitchGroup(string groupId, int maxLockCount)
    {
        CurrGroupId = groupId.Length > 0 ? groupId : DEFAULT_GROUP_ID;
        CurrGroupTempUnlockInfo.MaxLockCount = maxLockCount;
    }

    public TempUnlockInfo GetGroupTempUnlockInfo(string groupId) =>
        groupTempUnlockInfos.TryGetValue(groupId, out var known) ? known : groupTempUnlockInfos[groupId] = new TempUnlockInfo();

    public void ClearAllGroupTempUnlockInfos() => groupTempUnlockInfos.Clear();

    public sealed class TempUnlockInfo
    {
        public HashSet<string> unlockedItemIds { get; } = [];

        public int MaxLockCount { get; set; } = -1;

        public bool IsOpen => MaxLockCount > 0 && unlockedItemIds.Count >= MaxLockCount;
    }
}
