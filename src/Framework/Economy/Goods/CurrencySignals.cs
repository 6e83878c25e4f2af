using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Balances have changed; carries the held record, for reading during the call.</summary>
public sealed class UpdateCurrencySignal : Signal<CurrencyStateData>;

/// <summary>A currency was asked for that the player never had; carries the held record, for reading during the call.</summary>
public sealed class InsufficientCurrencySignal : Signal<CurrencyStateData>;

/// <summary>The amount is about to be added.</summary>
public sealed class CurrencyIncreasingSignal : Signal<GameElementData>;

/// <summary>The amount is there and about to be taken.</summary>
public sealed class CurrencyDecreasingSignal : Signal<GameElementData>;
