using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Places in the scene, on the screen (pixels from the bottom left), and in the interface, which needs no camera.</summary>
public static partial class QVTool
{
    private static Camera Scene => Camera.Main ?? throw new InvalidOperationException("There is no camera");

    public static Vector3 GetUIToScreenPos(Vector3 world) => new(InterfaceSpace.ToScreen(world), 0);

    /// <summary>Z tells how far before the camera.</summary>
    public static Vector3 GetSceneToScreenPos(Vector3 world) => Scene.WorldToScreen(world);

    /// <summary>On the interface's plane.</summary>
    public static Vector3 GetScreenToUIWorldPos(Vector3 screen) => InterfaceSpace.ToWorld(new Vector2(screen.X, screen.Y));

    /// <summary>Where the interface covers a place of the scene.</summary>
    public static Vector3 GetSceneToUIWorldPos(Vector3 world) => GetScreenToUIWorldPos(GetSceneToScreenPos(world));

    /// <summary>The first canvas, in layout units.</summary>
    public static Vector2 GetWindowSize() => SceneObject.FindFirst<Canvas>() is { } canvas ? InterfaceRect.For(canvas.Object).Size : InterfaceSpace.Size;

    /// <summary>How much of the world the scene's camera shows at a depth.</summary>
    public static Vector2 GetSceneSize(float z) => GetSceneSize(Scene, z);

    /// <param name="camera">Whose picture.</param>
    /// <param name="z">Of the world.</param>
    public static Vector2 GetSceneSize(Camera camera, float z)
    {
        var depth = camera.WorldToViewport(new Vector3(0, 0, z)).Z;
        var size = camera.ViewportToWorld(new Vector3(1, 1, depth)) - camera.ViewportToWorld(new Vector3(0, 0, depth));
        return new Vector2(MathF.Abs(size.X), MathF.Abs(size.Y));
    }
}
