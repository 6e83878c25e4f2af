using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Keeps a mark of the interface over a place in the scene.</summary>
public sealed class TipsPos : Component
{
    private Canvas? _canvas;

    [Setting] public SceneObject _flowerPos = null!;

    public override void OnFirstFrame() => _canvas = GetInParents<Canvas>();

    public override void OnFrame() => Transform.Position = SwitchPosition();

    /// <summary>Where the mark belongs; where it is now while no camera shows the place.</summary>
    public Vector3 SwitchPosition()
    {
        if (Camera.Main?.WorldToScreen(_flowerPos.Transform.Position) is not { } seen) return Transform.Position;
        return _canvas?.ToWorld(new Vector2(seen.X, seen.Y)) is { } at ? at with { Z = 0 } : Transform.Position;
    }
}
