using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What the player owns, in the order in which it came, with one entry for each item.</summary>
public sealed class InventoryStateData : IStateData
{
    public List<ItemData> items = [];

    public string GetStateName() => "inventoryState";

    public string ToLogString() => $"InventoryStateData: {string.Concat(items.Select(static item => $"{item}\n"))}";
}
