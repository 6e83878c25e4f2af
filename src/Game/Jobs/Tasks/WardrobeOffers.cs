/*
 * Lists the ids of clothes in a dressing room's category that cost nothing and carry no closed
 * lock, read from the loaded configuration at each call.
 */
using Engine;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>What the dressing rooms offer without a lock or a price.</summary>
internal sealed class WardrobeOffers : IDressOffers
{
    /// <summary>
    /// Must be injected before GetItems is called.
    /// </summary>
    [Inject] public LumoAssetControl AssetControl { get; set; } = null!;

    public IReadOnlyList<string> GetItems(string roleDress, string category)
    {
        // The same key finds the role's holder and the scene within it; any missing link ends in
        // an empty list.
        var room = AssetControl.ConfigHolder?.GetRoleDressHolder(roleDress)?.GetSceneHolder(roleDress);
        var offers = room?.CategoryItemHolderDic.GetValueOrDefault(category) ?? [];
        // Both conditions must hold: a free item with another lock type is dropped, and so is an
        // unlocked one with a price.
        return [.. offers.Where(static o => o.price <= 0 && o.lockType is LumoLockType.Non or LumoLockType.Unlocked).Select(static o => o.id)];
    }
}
