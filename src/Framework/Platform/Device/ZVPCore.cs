using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The publisher's layer as a whole.</summary>
public static class ZVPCore
{
    static ZVPCore() => Host.OnReset(static () =>
        (OnNewZVPSessionEvent, PauseGameMusicEvent, OnRemoteConfigUpdateEvent, OnPopupShownEvent, OnPopupClosedEvent) = (null, null, null, null, null));

    /// <summary>A session of play has begun, as the device counts them.</summary>
    public static event Action? OnNewZVPSessionEvent;

    /// <summary>True when something outside the game wants it silent, false when nobody does any more.</summary>
    public static event Action<bool>? PauseGameMusicEvent;

    public static event Action<Dictionary<string, object?>>? OnRemoteConfigUpdateEvent;
    public static event Action? OnPopupShownEvent;
    public static event Action? OnPopupClosedEvent;

    /// <summary>Once a run.</summary>
    public static void Setup() { }

    /// <summary>True when something of the device's was open and took the press.</summary>
    public static bool OnBackPressed() => false;

    public static bool IsConnectedToTheInternet() => false;

    internal static void RaiseNewSession() => OnNewZVPSessionEvent?.Invoke();

    internal static void RaisePauseGameMusic(bool paused) => PauseGameMusicEvent?.Invoke(paused);

    internal static void RaiseRemoteConfigUpdate(Dictionary<string, object?> values) => OnRemoteConfigUpdateEvent?.Invoke(values);

    internal static void RaisePopupShown() => OnPopupShownEvent?.Invoke();

    internal static void RaisePopupClosed() => OnPopupClosedEvent?.Invoke();
}
