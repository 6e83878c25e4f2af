namespace Zelvora.Persistence;

public enum HandshakeLoopState
{
    TryHandshake,

    /// <summary>A dialog asks the player what to do.</summary>
    DisconnectedOnHold,
    CanContinue,
}
