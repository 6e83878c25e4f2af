/*
 * Stands in for a location manager, with signals of its own that it doesn't dispatch.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Has nothing for any moment. Nobody may wait for it.</summary>
public sealed class NullLocations : ILocationManager
{
    /// <summary>
    /// Shared by all calls of Show and not settled here, so what callers chain to it stays waiting.
    /// </summary>
    private readonly Promise<LocationResult> _never = new();

    public LocationLoadedSignal locationLoadedSignal { get; set; } = new();

    public LocationClosedSignal locationClosedSignal { get; set; } = new();

    public bool IsReady(ApplicationLocation location) => false;

    public bool IsViewVisible() => false;

    public IPopupHandle Get(ApplicationLocation location) => new NullPopupHandle { Location = location };

    public Promise<LocationResult> Show(ApplicationLocation location) => _never;
}
