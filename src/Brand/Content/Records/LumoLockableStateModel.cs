/*
 * Passes ownership and temporary unlocks on to the record in _data, and saves at once only where
 * an item is gained.
 */
using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>Owned items are stored; unlocks for now end with the program.</summary>
public abstract class LumoLockableStateModel<T> : StateModel<T>, ILumoLockStateModel where T : LumoLockableStateData, new()
{
    /// <summary>
    /// Ownership is looked up in a set that Init rebuilds from the stored list; without it, stored
    /// items would count as not owned and could be listed twice.
    /// </summary>
    protected override void OnLoaded() => _data.Init();

    public void TempUnlockItem(string itemId) => _data.AddTempUnlockItem(itemId);

    public bool IsTempUnlocked(string itemId) => _data.IsItemTempUnlocked(itemId);

    public void ClearTempUnlockFlags() => _data.ResetTempUnlockSet();

    public void RemoveTempUnlockedItem(string itemId) => _data.RemoveTempUnlockItem(itemId);

    public void OwnItem(string itemId) => OwnItem(itemId, save: true);

    public void OwnItem(string itemId, bool save)
    {
        // An item that is owned already causes no save here, whereas OwnItems saves even if
        // nothing was new.
        if (!IsItemOwned(itemId)) OwnItems([itemId], save);
    }

    public void OwnItems(IEnumerable<string> itemIds, bool save)
    {
        foreach (var id in itemIds) _data.AddOwnedItem(id);
        if (save) Save();
    }

    public bool IsItemOwned(string itemId) => _data.IsItemOwned(itemId);

    /// <summary>Stored with the next save.</summary>
    public void RemoveOwnedItem(string itemId) => _data.RemoveOwnedItem(itemId);
}
