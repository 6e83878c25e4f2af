using Engine;

namespace Zelvora.Platform;

/// <summary>Never ready, and never opens.</summary>
public sealed class NullPopupHandle(ApplicationLocation? location = null) : IPopupHandle
{
    /// <summary>Another one at each call: nobody who listens will hear anything.</summary>
    public Signal<LocationResult> Closed => new();

    public ApplicationLocation Location { get; set; } = location!;

    public string Name => "Null Popup";

    /// <summary>Always none.</summary>
    public Signal<LocationResult>? Result => null;

    public void Open(float timeout) => Log.Info("NullPopupHandle.Open");

    public void Open(Action<LocationResult>? resultCallback, float timeout) => Open(timeout);

    public bool IsReady() => false;
}
