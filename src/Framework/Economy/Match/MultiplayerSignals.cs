using Engine;

namespace Zelvora.Economy;

/// <summary>What the buttons of a game for several players ask for. Whoever can bring players together listens.</summary>
public sealed class RequestMultiplayerMatchSignal : Signal;

/// <inheritdoc cref="RequestMultiplayerMatchSignal"/>
public sealed class RequestMultiplayerQuickMatchSignal : Signal;

/// <inheritdoc cref="RequestMultiplayerMatchSignal"/>
public sealed class RequestMultiplayerInviteSignal : Signal;

/// <inheritdoc cref="RequestMultiplayerMatchSignal"/>
public sealed class RequestMultiplayerWaitingRoomSignal : Signal;
