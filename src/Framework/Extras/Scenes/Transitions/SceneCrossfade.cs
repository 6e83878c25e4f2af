using Engine;

namespace Zelvora.Scenes;

/// <summary>Fades from what the old scene's main camera saw, with the interface before it, to the new scene.</summary>
public sealed class SceneCrossfade : SceneTransition
{
    private Texture? _targetTexture;
    private Camera? _camera;
    private OverlayCamera? _interface;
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
        _interface = new OverlayCamera(_targetTexture!);
        _cover = new ScreenCover(_targetTexture!);
    }

    /// <summary>The old camera is gone, unless there was no other scene to load.</summary>
    protected override void OnStartTransitionIn()
    {
        _interface?.Dispose();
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
