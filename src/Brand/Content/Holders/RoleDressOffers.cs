using Lumora.App;

namespace Lumora.Content;

/// <summary>Which offers of a dressing room the player owns.</summary>
internal static class RoleDressOffers
{
    public static LumoDressStateModel Record => LumoRoot.GetInstance<LumoDressStateModel>();

    /// <summary>What has no price is everybody's. None for an empty list.</summary>
    public static List<LumoRoleDressItemHolder>? Owned(IReadOnlyList<LumoRoleDressItemHolder>? offers, LumoDressStateModel record, bool containTempOwned) =>
        Filter(offers, o => o.price <= 0 || record.IsItemOwned(o.id) || (containTempOwned && record.IsTempUnlocked(o.id)));

    /// <summary>No mere opposite: a free thing behind a lock is owned and yet listed here.</summary>
    public static List<LumoRoleDressItemHolder>? UnOwned(IReadOnlyList<LumoRoleDressItemHolder>? offers, LumoDressStateModel record, bool containTempOwned) =>
        Filter(offers, o => !(o is { price: <= 0, lockType: LumoLockType.Non or LumoLockType.Unlocked } || record.IsItemOwned(o.id)
            || (!containTempOwned && record.IsTempUnlocked(o.id))));

    private static List<LumoRoleDressItemHolder>? Filter(IReadOnlyList<LumoRoleDressItemHolder>? offers, Func<LumoRoleDressItemHolder, bool> test) =>
        offers is { Count: > 0 } ? [.. offers.Where(test)] : null;

    public static LumoRoleDressItemHolder? One(IReadOnlyList<LumoRoleDressItemHolder>? offers, bool onlyOwned) =>
        LumoData.GetRandomItem(onlyOwned ? Owned(offers, Record, containTempOwned: true) : offers);
}
