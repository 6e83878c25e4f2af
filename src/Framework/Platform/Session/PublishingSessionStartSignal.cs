using Engine;

namespace Zelvora.Platform;

/// <summary>A session of play has begun: the device says so, or the player went from the cover page into the game.</summary>
public sealed class PublishingSessionStartSignal : Signal;

/// <summary>The game is to start anew, as a developer asks for. Nobody does that yet.</summary>
public sealed class PublishingRestartAppSignal : Signal;
