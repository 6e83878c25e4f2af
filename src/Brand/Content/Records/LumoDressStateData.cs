namespace Lumora.Content;

/// <summary>The player's items, and what characters wore when they were last seen.</summary>
public sealed class LumoDressStateData : LumoLockableStateData
{
    /// <summary>Ids of worn items by the character's key.</summary>
    public Dictionary<string, List<string>> roleDressItemIds = [];

    public override string GetStateName() => "lumoDressState";

    public override string ToLogString() => $"{base.ToLogString()}, roleDressItemIds [{roleDressItemIds.Count}]";

    public void UpdateRoleDressItems(string roleId, IEnumerable<string> dressItemIds) => roleDressItemIds[roleId] = [.. dressItemIds];

    public List<string>? GetRoleDressItems(string roleId) => roleDressItemIds.GetValueOrDefault(roleId);

    public override void CloneContent(LumoLockableStateData source)
    {
        base.CloneContent(source);
        if (source is LumoDressStateData dress) roleDressItemIds = dress.roleDressItemIds.ToDictionary(static role => role.Key, static role => role.Value.ToList());
    }

    protected override LumoLockableStateData Create() => new LumoDressStateData();
}
