using Engine;

namespace Zelvora.Economy;

/// <summary>Carries the player's new requests.</summary>
public sealed class RequestReceivedSignal : Signal<IReadOnlyList<RequestStateData>>;
