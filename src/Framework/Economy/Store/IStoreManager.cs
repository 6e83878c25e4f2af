using Engine;

namespace Zelvora.Economy;

/// <summary>Sells what the catalogue has for currency earned in the game. All promises are resolved when they are returned.</summary>
public interface IStoreManager
{
    Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType);

    /// <summary>A whole pack, or the next level of an upgrade chain.</summary>
    Promise<BuyItemResult> BuyItemGroup(string itemGroupId);

    /// <summary>Whether something is left that the player doesn't own and could buy now.</summary>
    bool AnyItemAvailableToBuy(CurrencyType currencyType);
}
