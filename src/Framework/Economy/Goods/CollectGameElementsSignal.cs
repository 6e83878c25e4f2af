using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Gives the player everything in the list. Gifts, boxes and purchases all pay through it.</summary>
public sealed class CollectGameElementsSignal : Signal<IReadOnlyList<GameElementData>>;
