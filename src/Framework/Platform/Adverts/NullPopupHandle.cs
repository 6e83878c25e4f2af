using Engine;

namespace Zelvora.Platform;

/// <summary>Never ready, and never opens.</summary>
public sealed class NullPopupHandle : IPopupHandle
{
    public Signal<LocationResult> Closed { get; } = new();

    public ApplicationLocation Location { get; set; } = null!;

    public string Name => "";

    public void Open(float timeout) { }

    public void Open(Action<LocationResult>? resultCallback, float timeout) { }

    public bool IsReady() => false;
}
