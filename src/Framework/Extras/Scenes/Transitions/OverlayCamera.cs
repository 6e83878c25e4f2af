using System.Numerics;
using Engine;

namespace Zelvora.Scenes;

/// <summary>
/// Draws the interface into a texture, over what is there already, instead of over the screen. When it is disposed of, the canvases that are
/// left return to the screen.
/// </summary>
internal sealed class OverlayCamera : IDisposable
{
    private readonly Camera _camera;

    public OverlayCamera(Texture target)
    {
        _camera = new SceneObject(nameof(OverlayCamera)).KeepAcrossScenes().Add<Camera>(c =>
        {
            (c.Depth, c.Clear, c.Layers, c.Target) = (int.MaxValue, ClearMode.Nothing, 0, target);
            var whole = Matrix4x4.CreateScale(new Vector3(new Vector2(2 / InterfaceSpace.Scale) / InterfaceSpace.Size, -0.001f));
            whole.M43 = 0.5f;
            (c.OwnView, c.OwnProjection) = (Matrix4x4.Identity, whole);
        });
        foreach (var canvas in SceneObject.FindAll<Canvas>())
            if (!Alive(canvas.Camera)) canvas.Camera = _camera;
    }

    /// <summary>Once, now; it draws in every frame anyway.</summary>
    public void Render() => _camera.Render();

    public void Dispose()
    {
        if (Alive(_camera)) SceneObject.DestroyNow(_camera.Object);
    }
}
