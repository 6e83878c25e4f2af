using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Scenes;

/// <summary>Keeps the camera on its object so far before a background that it fills the picture.</summary>
public sealed class SceneCamera : GameView
{
    /// <summary>Without one the camera stands before the origin.</summary>
    [Setting] public SceneObject? background;

    [Setting] public float orthographicSize;

    /// <summary>Where the background faces, in its own space.</summary>
    [Setting] public Vector3 normal = Vector3.UnitZ;

    public override void OnFrame() => UpdateCamera();

    public void UpdateCamera()
    {
        if (Get<Camera>() is not { } camera) return;
        var (anchor, facing) = Alive(background)
            ? (background.Transform.Position, Vector3.Transform(normal, background.Transform.Rotation))
            : (Vector3.Zero, normal);
        var height = orthographicSize * 0.5f * MathF.Tan(camera.FieldOfView * Angles.ToRadians);
        Transform.Position = anchor + MathF.Max(camera.Aspect * height, height) * facing;
    }
}
