using Zelvora.Persistence;

namespace Lumora.Content;

/// <summary>Base of records with items that can be owned.</summary>
public abstract class LumoLockableStateData : IStateData
{
    /// <summary>In the order in which they were acquired.</summary>
    public List<string> ownedItemIds = [];

    public abstract string GetStateName();
}
