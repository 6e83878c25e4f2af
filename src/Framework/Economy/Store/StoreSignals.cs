using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Carries what the player lacks.</summary>
public sealed class RestrictionsNotMetSignal : Signal<IReadOnlyList<GameElementData>>;

/// <summary>An item with contents was bought and belongs to the player.</summary>
public sealed class RewardItemBoughtSignal : Signal<ItemConfigData>;

/// <summary>Opens the sample shop.</summary>
public sealed class ExampleRequestOpenShopSignal : Signal;
