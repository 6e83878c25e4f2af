namespace Lumora.Content;

/// <summary>Knows which items the player owns, and which are open only for now.</summary>
public interface ILumoLockStateModel
{
    void TempUnlockItem(string itemId);

    bool IsTempUnlocked(string itemId);

    void ClearTempUnlockFlags();

    void OwnItem(string itemId);

    bool IsItemOwned(string itemId);
}
