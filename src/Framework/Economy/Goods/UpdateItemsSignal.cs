using Engine;

namespace Zelvora.Economy;

/// <summary>For games that tell their views about new items.</summary>
public sealed class UpdateItemsSignal : Signal;
