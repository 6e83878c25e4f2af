using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// A copy of a camera that draws what that one sees into a texture, and only when it is asked to. Whoever made it disposes of it.
/// </summary>
public sealed class CaptureCamera : IDisposable
{
    private readonly Camera _source, _camera;
    private Texture? _texture;

    /// <param name="camera">Its whole object is copied, so it should have one of its own.</param>
    public CaptureCamera(Camera camera)
    {
        _source = camera;
        _camera = CameraUtils.CloneCamera(camera);
        _camera.Enabled = false;
    }

    /// <summary>Of the main camera.</summary>
    public CaptureCamera() : this(CameraUtils.MainCamera) { }

    /// <summary>As large as the game in the window; another one after the window's size has changed.</summary>
    public Texture Texture
    {
        get
        {
            var (width, height) = (InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height);
            if (_texture is not null && _texture.Width == width && _texture.Height == height) return _texture;
            _texture?.Release();
            return _camera.Target = _texture = new Texture(width, height) { IsTarget = true };
        }
    }

    /// <summary>Draws what the camera sees now into <see cref="Texture"/>. When the camera is gone, its last view stays.</summary>
    public void Capture()
    {
        if (Alive(_source)) CameraUtils.CopyView(_source, _camera);
        _ = Texture;
        _camera.Render();
    }

    public void Dispose()
    {
        if (Alive(_camera)) SceneObject.Destroy(_camera.Object);
        _texture?.Release();
        _texture = null;
    }
}
