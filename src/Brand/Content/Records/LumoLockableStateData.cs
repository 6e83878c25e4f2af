using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>Base of records with items that can be owned, or be open until the program ends.</summary>
public abstract class LumoLockableStateData : IStateData
{
    private readonly HashSet<string> m_TempUnlockedItemIdSet = [];
    private readonly HashSet<string> m_OwnedItemIdSet = [];

    /// <summary>In the order in which they were acquired.</summary>
    public List<string> ownedItemIds = [];

    public abstract string GetStateName();

    public virtual string ToLogString() => $"{GetStateName()}, open for now [{m_TempUnlockedItemIdSet.Count}], owned items [{ownedItemIds.Count}]";

    /// <summary>After each load.</summary>
    public virtual void Init()
    {
        m_OwnedItemIdSet.Clear();
        m_OwnedItemIdSet.UnionWith(ownedItemIds);
    }

    public void AddTempUnlockItem(string itemId) => m_TempUnlockedItemIdSet.Add(itemId);

    public void RemoveTempUnlockItem(string itemId) => m_TempUnlockedItemIdSet.Remove(itemId);

    public bool IsItemTempUnlocked(string itemId) => m_TempUnlockedItemIdSet.Contains(itemId);

    public void ResetTempUnlockSet() => m_TempUnlockedItemIdSet.Clear();

    public void AddOwnedItem(string itemId)
    {
        if (m_OwnedItemIdSet.Add(itemId)) ownedItemIds.Add(itemId);
    }

    /// <summary>Every time that it stands in the list, or it would be back after the next start.</summary>
    public void RemoveOwnedItem(string itemId)
    {
        if (m_OwnedItemIdSet.Remove(itemId)) ownedItemIds.RemoveAll(id => id == itemId);
    }

    public bool IsItemOwned(string itemId) => m_OwnedItemIdSet.Contains(itemId);

    /// <summary>Takes over everything; the other record keeps its own lists.</summary>
    public virtual void CloneContent(LumoLockableStateData source)
    {
        ownedItemIds = [.. source.ownedItemIds];
        ResetTempUnlockSet();
        m_TempUnlockedItemIdSet.UnionWith(source.m_TempUnlockedItemIdSet);
        Init();
    }

    public virtual IStateData Clone()
    {
        var copy = Create();
        copy.CloneContent(this);
        return copy;
    }

    /// <summary>An empty record of the same kind.</summary>
    protected abstract LumoLockableStateData Create();
}
