using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>
/// Hangs far away in the sky, beside the pause button in windows of all shapes: elsewhere on this side the button would hide it, or the flowers
/// that fly past would seem to hang from it.
/// </summary>
public sealed class WatchingBalloon : Component
{
    /// <summary>From the button's middle to the balloon's, in layout units.</summary>
    private static readonly Vector2 Beside = new(124, 4);

    /// <summary>From the ropes to the middle of the balloon.</summary>
    private static readonly Vector3 Middle = new(0, 0.37f, 0);

    [Setting] public SceneObject pause = null!;

    private Vector3 _home;

    public override void OnFirstFrame() => _home = Transform.Position;

    public override void OnAfterFrame()
    {
        if (Camera.Main is not { } camera) return;
        var place = InterfaceSpace.ToScreen(pause.Transform.Position) + Beside * InterfaceSpace.PixelsPerUnit;
        Transform.Position = camera.ScreenToWorld(new Vector3(place, camera.WorldToScreen(_home).Z)) - Middle;
    }
}
