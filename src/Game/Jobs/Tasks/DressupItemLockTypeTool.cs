using Engine;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>What the dressing rooms offer without a price, by its lock.</summary>
internal sealed class DressupItemLockTypeTool : IDressOffers
{
    [Inject] public LumoAssetControl AssetControl { get; set; } = null!;

    public IReadOnlyList<string> GetTargetTypeDressItemsList(TaskType type, string category, LumoLockType lockType)
    {
        var wardrobe = type switch
        {
            TaskType.BestMan or TaskType.GroomSaloon => "boy",
            TaskType.Bridesmaids when category == "dress" => "bridemaids",
            _ => "girl",
        };
        var room = AssetControl.ConfigHolder?.GetRoleDressHolder(wardrobe)?.GetSceneHolder(wardrobe);
        return [.. (room?.GetItemHolders(category) ?? []).Where(o => o.price <= 0 && o.lockType == lockType).Select(static o => o.id)];
    }
}
