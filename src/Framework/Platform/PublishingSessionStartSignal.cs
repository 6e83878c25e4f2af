using Engine;

namespace Zelvora.Platform;

/// <summary>A session of play has begun: the player went from the cover page into the game.</summary>
public sealed class PublishingSessionStartSignal : Signal;
