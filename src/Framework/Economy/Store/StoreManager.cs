using Engine;

namespace Zelvora.Economy;

public sealed class StoreManager : IStoreManager
{
    public Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType) =>
        Promise<BuyItemResult>.Resolved(new(BuyItemResultCode.Error));

    public Promise<BuyItemResult> BuyItemGroup(string itemGroupId) => Promise<BuyItemResult>.Resolved(new(BuyItemResultCode.Error));

    public bool AnyItemAvailableToBuy(CurrencyType currencyType) => false;
}
