using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// The player's balances. Every change is told and saved; a currency is known by its key alone. True means that the change was made
/// and can be stored.
/// </summary>
public sealed class CurrencyStateModel : StateModel<CurrencyStateData>
{
    [Inject] public CurrencyIncreasingSignal currencyIncreasingSignal = null!;
    [Inject] public CurrencyDecreasingSignal currencyDecreasingSignal = null!;
    [Inject] public UpdateCurrencySignal updateCurrencySignal = null!;
    [Inject] public InsufficientCurrencySignal insufficientCurrencySignal = null!;

    public GameElementData? GetCurrency(CurrenciesType currency) => Find(currency.ToString())?.Clone();

    public int GetCurrencyAmount(CurrenciesType currency) => GetCurrencyAmount(currency.ToString());

    public int GetCurrencyAmount(string key) => Find(key)?.value ?? 0;

    public int GetIndex(string key) => _data.currencies.GetIndex(key);

    public int GetIndex(GameElementData element) => GetIndex(element.key);

    public bool IncreaseCurrency(CurrenciesType currency, int value) => IncreaseCurrency(Amount(currency, value));

    /// <summary>A negative amount lowers the balance.</summary>
    public bool IncreaseCurrency(GameElementData amount)
    {
        currencyIncreasingSignal.Dispatch(amount);
        _data.currencies.Increase(amount);
        updateCurrencySignal.Dispatch(_data);
        return Save();
    }

    public bool IncreaseCurrency(IReadOnlyList<GameElementData> currencyAmounts)
    {
        foreach (var amount in currencyAmounts) IncreaseCurrency(amount);
        return Save();
    }

    public bool DecreaseCurrency(CurrenciesType currency, int value) => DecreaseCurrency(Amount(currency, value));

    /// <summary>Takes the whole amount or nothing.</summary>
    public bool DecreaseCurrency(GameElementData amount)
    {
        if (!SufficientCurrency(amount) || Find(amount.key) is not { } balance || !balance.CanChangeBy(amount)) return false;
        currencyDecreasingSignal.Dispatch(amount);
        balance.value -= amount.value;
        updateCurrencySignal.Dispatch(_data);
        return Save();
    }

    /// <summary>Takes each amount that is there. Who wants all or nothing asks <see cref="SufficientCurrency(IReadOnlyList{GameElementData})"/> first.</summary>
    /// <returns>False when one was missing, too.</returns>
    public bool DecreaseCurrency(IReadOnlyList<GameElementData> currencyAmounts)
    {
        var tookAll = true;
        foreach (var amount in currencyAmounts) tookAll &= DecreaseCurrency(amount);
        return tookAll;
    }

    /// <summary>Whether this is something that can be taken at all, however much the player has.</summary>
    public static bool IsPrice(GameElementData amount) => amount is { type: GameElementType.Currency, value: >= 0 };

    public bool SufficientCurrency(CurrenciesType currency, int value) => SufficientCurrency(Amount(currency, value));

    public bool SufficientCurrency(GameElementData amount) => Has(amount.key, amount.value);

    /// <summary>Whether all of it could be taken together.</summary>
    public bool SufficientCurrency(IReadOnlyList<GameElementData> currencyAmounts) =>
        currencyAmounts.GroupBy(static amount => amount.key).All(same => Has(same.Key, same.Sum(static amount => (long)amount.value)));

    public bool VerifyRestriction(GameElementData restriction) => GetCurrencyAmount(restriction.key) >= restriction.value;

    private bool Has(string key, long amount)
    {
        if (Find(key) is { } balance) return balance.value >= amount;
        insufficientCurrencySignal.Dispatch(_data);
        return false;
    }

    private GameElementData? Find(string key) => GetIndex(key) is >= 0 and var index ? _data.currencies[index] : null;

    private static GameElementData Amount(CurrenciesType currency, int value) => new(GameElementType.Currency, currency.ToString(), value);
}
