using Engine;

namespace Zelvora.Platform;

/// <summary>Opens what the device has for one moment of the game, and waits for it when asked to.</summary>
public interface IPopupHandle
{
    /// <summary>Follows every <see cref="Open(float)"/>: when what was shown has closed, or when nothing is shown. Twice when the device refuses.</summary>
    Signal<LocationResult> Closed { get; }

    ApplicationLocation Location { get; set; }

    string Name { get; }

    /// <param name="timeout">Seconds of real time to wait for something to show; none for at once or never.</param>
    void Open(float timeout);

    /// <param name="resultCallback">Called once, when something is shown or nothing will be.</param>
    /// <param name="timeout">Seconds of real time to wait for something to show; none for at once or never.</param>
    void Open(Action<LocationResult>? resultCallback, float timeout);

    bool IsReady();
}
