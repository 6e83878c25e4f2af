using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What the player owns of one item.</summary>
public sealed class ItemData
{
    public string itemConfigId = "";

    /// <summary>0 for something that was used up.</summary>
    public int quantity;

    /// <summary>The catalogue's, as it was when the player got the first one.</summary>
    public string category = "";

    /// <summary>The player has chosen this one, as the level of an upgrade chain.</summary>
    public bool inUse;

    public List<GenericPropertyData> properties = [];

    public ItemData Clone() => new()
    {
        itemConfigId = itemConfigId,
        quantity = quantity,
        category = category,
        inUse = inUse,
        properties = properties.ConvertAll(static property => property.Clone()),
    };

    public override string ToString() =>
        $"[ItemData: ItemConfigId={itemConfigId}, Quantity={quantity}, Catergory={category}, InUse={inUse}, Properties={properties.ArrayString()}]";
}
