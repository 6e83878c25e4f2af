using Engine;
using Zelvora.Platform;

namespace Zelvora.Persistence;

/// <summary>The exchange with the server begins anew.</summary>
public sealed class ModelSyncStartSignal : Signal;

/// <summary>The player's data has come, or the wait for it was too long.</summary>
public sealed class ModelSyncCompletedSignal : Signal;

/// <summary>A request failed.</summary>
public sealed class ConnectionDisconnectedSignal : Signal<FlowDisconnectReason>;

/// <summary>The server knows another player of this account.</summary>
public sealed class ConnectionAllowUserToSwitchUserSignal : Signal<NewSocialPlayerData>;

public sealed class ConnectionAllowUserToStartNewGameSignal : Signal<NewSocialPlayerData>;

/// <summary>The internet can be reached now, or no longer.</summary>
public sealed class NetworkConnectionChangedSignal : Signal<bool>;

/// <summary>Carries a server's answer, for whoever wants to look at it.</summary>
public sealed class ServerResponseSignal : Signal<string>;
