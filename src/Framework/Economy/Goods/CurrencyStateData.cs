using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The player's balances, one element for each currency.</summary>
public sealed class CurrencyStateData : IStateData
{
    public List<GameElementData> currencies = [];

    public string GetStateName() => "currencyState";

    public string ToLogString() => $"CurrencyStateData: Currencies:{currencies.ArrayString()}";
}
