using Engine;

namespace Zelvora.Scenes;

/// <summary>
/// Fades from what the old scene's main camera saw to the new scene. Of the interface, that camera sees the canvases that name it.
/// </summary>
public sealed class SceneCrossfade : SceneTransition
{
    private Texture? _targetTexture;
    private Camera? _camera;
    private ScreenCover? _cover;

    protected override void OnActivate()
    {
        _targetTexture = new Texture(InterfaceSpace.Viewport.Width, InterfaceSpace.Viewport.Height) { IsTarget = true };
        AtEnd(Release);
        base.OnActivate();
    }

    protected override void OnStartTransitionOut()
    {
        _camera = Camera.Main;
        if (_camera is null) return;
        _camera.Target = _targetTexture;
        _cover = new ScreenCover(_targetTexture!);
    }

    /// <summary>The old camera is gone, unless there was no other scene to load.</summary>
    protected override void OnStartTransitionIn()
    {
        if (Alive(_camera)) _camera.Target = null;
    }

    protected override void OnEndTransitionIn() => _cover?.Dispose();

    /// <summary>After the routines, which know how far it is.</summary>
    public override void OnAfterFrame() => _cover?.Color = Color.White.WithAlpha(_stage == Stage.In ? _progress : 1);

    private void Release()
    {
        OnStartTransitionIn();
        _cover?.Dispose();
        _targetTexture?.Release();
    }
}
