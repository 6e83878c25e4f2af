/*
 * Sells single items, packs and upgrades, with Buy as the one way to a purchase. BuyItem calls it
 * directly; BuyItemPack and BuyUpgrade first work out which item to charge for, then pass a
 * callback that does the rest. Buy checks item, price, restrictions and balance in that order,
 * then pays and gives inside RecordChanges.Change. Goods go out through CollectGameElementsSignal,
 * so the giving is done by its listeners and belongs to the step only as far as they finish before
 * Dispatch returns.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// Takes a price and gives its goods in one step, so that no crash and no failure can come between them. Everything that could refuse
/// the purchase is asked before anything changes.
/// </summary>
public sealed class StoreManager : IStoreManager
{
    private const string Tag = nameof(StoreManager);

    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public ItemGroupConfigModel itemGroupConfigModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;
    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public RestrictionVerifier restrictionVerifier = null!;
    [Inject] public CollectGameElementsSignal collectGameElementsSignal = null!;
    [Inject] public RewardItemBoughtSignal rewardItemBoughtSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;

    public Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType) => Answer(Buy(itemId, currencyType));

    public Promise<BuyItemResult> BuyItemGroup(string itemGroupId)
    {
        if (itemGroupConfigModel.GetGroup(itemGroupId) is { } group)
            return Answer(group.type == ItemGroupConfigType.Upgrades ? BuyUpgrade(group) : BuyItemPack(group));
        return Answer(Refuse($"Attempted to buy a non existing group with id {itemGroupId}"));
    }

    public bool AnyItemAvailableToBuy(CurrencyType currencyType) => itemConfigModel.GetAllItems().Exists(item =>
        !inventoryStateModel.HasItem(item.id) && IsPricedIn(currencyType, item) && (Suffices(item.costs) || Suffices(item.alternativeCosts)));

    /// <summary>
    /// A cost's key has to equal the enum's name, so with VirtualCurrency a single cost with
    /// another key, even among the alternatives, rules the item out.
    /// </summary>
    private static bool IsPricedIn(CurrencyType currencyType, ItemConfigData item) =>
        currencyType == CurrencyType.AutoDetect || item.costs.Concat(item.alternativeCosts).All(cost => cost.key == currencyType.ToString());

    /// <summary>
    /// TrueForAll holds for an empty list, so without the count an item with no price would pass as
    /// affordable.
    /// </summary>
    private bool Suffices(List<GameElementData> costs) => costs.Count > 0 && costs.TrueForAll(CurrencyStateModel.IsPrice) && currencyStateModel.SufficientCurrency(costs);

    private BuyItemResultCode BuyItemPack(ItemGroupConfigData pack)
    {
        if (pack.items.Count == 0) return Refuse("BuyItemPack - Group contains no items");
        // An item that the catalogue lacks becomes null here and stops the whole pack before
        // anything is paid.
        var items = pack.items.ConvertAll(itemConfigModel.GetItem);
        if (items.Contains(null)) return Refuse($"BuyItemPack - the catalogue lacks an item of the group {pack.id}");
        // One item alone is its own price, and comes with its purchase.
        var isSingle = items.Count == 1;
        if ((isSingle ? items[0] : itemGroupConfigModel.GetPackCost(pack.id)) is not { } price)
            return Refuse("Cannot find Pack cost - item groups with more than one item require a pack cost item");
        // For a pack of A and B with the price item P, Buy charges for P and gives it, then the
        // callback gives A and B. A single item is skipped there because Buy has given it already,
        // and so are PackCost items listed in the pack.
        var result = Buy(price.id, CurrencyType.AutoDetect, () =>
        {
            foreach (var item in items)
                if (!isSingle && item!.itemType != ItemType.PackCost) collectGameElementsSignal.Dispatch([itemConfigModel.ToGameElement(item)]);
        });
        if (result != BuyItemResultCode.Success) Tell($"BuyItemPack - Will not collect game elements since buy attempt failed. Result code: {result}");
        return result;
    }

    private BuyItemResultCode BuyUpgrade(ItemGroupConfigData chain)
    {
        if (chain.items.Count == 0) return Refuse($"BuyUpgrade - the group {chain.id} contains no items");
        var used = itemGroupConfigModel.GetUsedItemId(chain);
        // With the chain A, B, C: nothing in use buys A, and B in use leads on to C. An empty id
        // means that there is no further level.
        var next = used.Length == 0 ? chain.items[0] : itemGroupConfigModel.GetNextUpgradeItemId(used, chain.id);
        if (next.Length == 0) return Refuse($"Cannot upgrade item since - no upgrade available for item in group {chain.id}");
        var result = Buy(next, CurrencyType.AutoDetect, () =>
        {
            // The old level is released only as part of the purchase, so a refused one leaves it
            // in use.
            if (used.Length > 0) inventoryStateModel.SetItemUnUsed(used);
            inventoryStateModel.SetItemInUse(next);
        });
        if (result != BuyItemResultCode.Success) Tell($"BuyUpgrade - Will not collect item since buy attempt failed. Result code: {result}");
        return result;
    }

    /// <param name="itemId">Of the catalogue.</param>
    /// <param name="currencyType">How to pay.</param>
    /// <param name="alsoGive">Runs after the item was given, as a part of the same step.</param>
    private BuyItemResultCode Buy(string itemId, CurrencyType currencyType, Action? alsoGive = null)
    {
        if (itemConfigModel.GetItem(itemId) is not { } item) return Refuse($"Attempted to purchase a non existing item with id {itemId}");
        if (currencyType == CurrencyType.AutoDetect && !itemConfigModel.HasAnyCosts(item)) return Refuse("Attempted to purchase an item with no defined costs");
        if (PriceOf(item) is not { } price) return BuyItemResultCode.Error;
        // Comes before the balance: a player who lacks both gets RestrictionsNotMet, and
        // RestrictionsNotMetSignal has gone out by then.
        if (!restrictionVerifier.VerifyRestrictions(item.restrictions))
        {
            Tell($"StoreManager.BuyItemByCostArray - Restrictions not met for item - {itemId}");
            return BuyItemResultCode.RestrictionsNotMet;
        }
        if (!currencyStateModel.SufficientCurrency(price))
        {
            Tell($"StoreManager.BuyItemByCostArray - Insufficient currency for item - {itemId}");
            return BuyItemResultCode.InsufficientCurrency;
        }
        // An exception from paying, giving or the callback is logged and becomes Error, so the
        // caller gets a result code instead of the exception.
        try
        {
            recordChanges.Change(() =>
            {
                currencyStateModel.DecreaseCurrency(price);
                collectGameElementsSignal.Dispatch([itemConfigModel.ToGameElement(item)]);
                alsoGive?.Invoke();
            });
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return BuyItemResultCode.Error;
        }
        // Sent after the step, so listeners hear of a purchase only when it has gone through.
        if (item.itemType == ItemType.Reward) rewardItemBoughtSignal.Dispatch(item);
        return BuyItemResultCode.Success;
    }

    /// <summary>The alternative is no second try for who can't pay the first. None for an item without a price that can be paid.</summary>
    private static List<GameElementData>? PriceOf(ItemConfigData item)
    {
        // With costs of 100 in one currency and alternative costs of 5 in another, the price is
        // the 100, even for a player who has only the 5. The alternative counts when costs is
        // empty.
        var price = item.costs.Count > 0 ? item.costs : item.alternativeCosts;
        if (price.Count == 0) return null;
        if (price.TrueForAll(CurrencyStateModel.IsPrice)) return price;
        Log.Error($"{Tag}: the price of {item.id} is no amount of currency");
        return null;
    }

    /// <summary>
    /// For faults in the catalogue or the call, logged as errors; a player who merely can't buy yet
    /// is reported through Tell, as information.
    /// </summary>
    private static BuyItemResultCode Refuse(string reason)
    {
        Log.Error($"{Tag}: {reason}");
        return BuyItemResultCode.Error;
    }

    private static void Tell(string message) => Log.Info($"{Tag}: {message}");

    private static Promise<BuyItemResult> Answer(BuyItemResultCode result) => Promise<BuyItemResult>.Resolved(new(result));
}
