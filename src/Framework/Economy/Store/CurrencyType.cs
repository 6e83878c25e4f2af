namespace Zelvora.Economy;

/// <summary>How a purchase is paid.</summary>
public enum CurrencyType
{
    /// <summary>As the item says.</summary>
    AutoDetect,

    /// <summary>With currency earned in the game.</summary>
    VirtualCurrency,
}
