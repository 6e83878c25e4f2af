/*
 * Leaves a bread crumb before the base teardown, naming the object's scene or, if it has none, the
 * active one.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Notes for crash reports when its scene closes.</summary>
public sealed class OnSceneUnloadCrashTools : GameView
{
    [Inject] public ICrashTools crashTools { get; set; } = null!;

    public override void OnDestroyed()
    {
        if (IsJoined) crashTools.AddBreadCrumb($"On scene closing: {Transform.Root.Object.Scene?.Name ?? SceneHost.Active?.Name}");
        base.OnDestroyed();
    }
}
