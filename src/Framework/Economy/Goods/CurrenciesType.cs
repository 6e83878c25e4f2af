namespace Zelvora.Economy;

/// <summary>The built-in currencies. Their names are the keys under which they are stored.</summary>
public enum CurrenciesType
{
    energy,
    hard,
    soft,
}
