namespace Lumora.Content;

/// <summary>The player's items, and what characters wore when they were last seen.</summary>
public sealed class LumoDressStateData : LumoLockableStateData
{
    /// <summary>Ids of worn items by the character's key.</summary>
    public Dictionary<string, List<string>> roleDressItemIds = [];

    public override string GetStateName() => "lumoDressState";

    public string ToLogString() => $"{GetStateName()}, owned items [{ownedItemIds.Count}], roleDressItemIds [{roleDressItemIds.Count}]";

    public void UpdateRoleDressItems(string roleId, IEnumerable<string> dressItemIds) => roleDressItemIds[roleId] = [.. dressItemIds];

    public List<string>? GetRoleDressItems(string roleId) => roleDressItemIds.GetValueOrDefault(roleId);

    /// <summary>Takes over everything; the other record keeps its own lists.</summary>
    public void CloneContent(LumoDressStateData source)
    {
        ownedItemIds = [.. source.ownedItemIds];
        roleDressItemIds = source.roleDressItemIds.ToDictionary(static role => role.Key, static role => role.Value.ToList());
    }
}
