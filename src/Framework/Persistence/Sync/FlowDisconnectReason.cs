namespace Zelvora.Persistence;

/// <summary>Why the exchange with the server rests.</summary>
public enum FlowDisconnectReason
{
    Undefined,
    NoInternet,
    CantReachServer,
    ServerInternalError,
    ExpiredToken,
    SwitchUser,
    ClientUpdateStarted,
}
