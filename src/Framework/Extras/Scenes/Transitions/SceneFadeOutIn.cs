using Engine;

namespace Zelvora.Scenes;

/// <summary>Fades to a colour and back.</summary>
public sealed class SceneFadeOutIn : SceneTransition
{
    [Setting] public Color fadeColor = Color.Black;

    /// <summary>Without it the colour stays until the end and then is gone at once.</summary>
    [Setting] public bool fadeIn = true;

    /// <summary>Without it the colour is there from the beginning.</summary>
    [Setting] public bool fadeOut = true;

    private readonly Texture _texture = new(1, 1, [255, 255, 255, 255]);
    private ScreenCover? _cover;

    public override void OnFirstFrame()
    {
        _cover = new ScreenCover(_texture);
        AtEnd(_cover.Dispose);
        OnAfterFrame();
    }

    /// <summary>After the routines, which know how far it is.</summary>
    public override void OnAfterFrame()
    {
        var isWhole = (!fadeOut && _stage == Stage.Out) || (!fadeIn && _stage == Stage.In);
        _cover!.Color = fadeColor.WithAlpha(isWhole ? 1 : _progress);
    }
}
