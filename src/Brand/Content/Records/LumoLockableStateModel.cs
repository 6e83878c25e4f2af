using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>Owned items are stored; unlocks for now end with the program.</summary>
public abstract class LumoLockableStateModel<T> : StateModel<T>, ILumoLockStateModel where T : LumoLockableStateData, new()
{
    private readonly HashSet<string> _openForNow = [];

    public void TempUnlockItem(string itemId) => _openForNow.Add(itemId);

    public bool IsTempUnlocked(string itemId) => _openForNow.Contains(itemId);

    public void ClearTempUnlockFlags() => _openForNow.Clear();

    public void OwnItem(string itemId)
    {
        if (IsItemOwned(itemId)) return;
        _data.ownedItemIds.Add(itemId);
        Save();
    }

    public bool IsItemOwned(string itemId) => _data.ownedItemIds.Contains(itemId);
}
