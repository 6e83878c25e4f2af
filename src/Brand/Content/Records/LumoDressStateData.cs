namespace Lumora.Content;

/// <summary>The player's items, and what characters wore when they were last seen.</summary>
public sealed class LumoDressStateData : LumoLockableStateData
{
    /// <summary>Ids of worn items by the character's key.</summary>
    public Dictionary<string, List<string>> roleDressItemIds = [];

    public override string GetStateName() => "lumoDressState";
}
