namespace Zelvora.Economy;

/// <summary>What an events screen has to show.</summary>
public enum EventDispatch
{
    noInternet,
    showCurrent,
    showAvailable,
    noEvents,
    requestFailed,
}
