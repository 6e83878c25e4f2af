using Engine;

namespace Zelvora.Platform;

/// <summary>What was shown over the game has closed.</summary>
public sealed class LocationClosedSignal : Signal<LocationResult>;
