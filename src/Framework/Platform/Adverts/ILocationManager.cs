using Engine;

namespace Zelvora.Platform;

/// <summary>Offers a moment of the game to the service of the device that has something for it.</summary>
public interface ILocationManager
{
    LocationLoadedSignal locationLoadedSignal { get; set; }

    LocationClosedSignal locationClosedSignal { get; set; }

    bool IsReady(ApplicationLocation location);

    /// <summary>Something covers the game now.</summary>
    bool IsViewVisible();

    /// <summary>A new handle, to be opened once.</summary>
    IPopupHandle Get(ApplicationLocation location);

    Promise<LocationResult> Show(ApplicationLocation location);
}
