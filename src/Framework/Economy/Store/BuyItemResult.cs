namespace Zelvora.Economy;

public enum BuyItemResultCode
{
    Success = 0,
    RestrictionsNotMet = 1,
    InsufficientCurrency = 2,

    /// <summary>The item can't be bought at all.</summary>
    Error = 4,
}

/// <summary>How a purchase ended. Whatever it is but a success, nothing was taken and nothing given.</summary>
public sealed record BuyItemResult(BuyItemResultCode resultCode);
