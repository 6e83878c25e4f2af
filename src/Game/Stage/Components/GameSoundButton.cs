/*
 * Toggles the sound state in LumoAudio and shows it as one of two sprites. It keeps no state of
 * its own: the picture is read afresh on the first frame, on the signal that a scene has loaded,
 * and after a click.
 */
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>Switches all sound on and off, without a sound of its own.</summary>
public sealed class GameSoundButton : LumoUINormalButton
{
    [Setting] public Image _iconImage { get; set; } = null!;
    [Setting] public Sprite? _onSprite { get; set; }
    [Setting] public Sprite? _offSprite { get; set; }

    [Inject] public LumoSceneLoadingFinishSignal SceneLoadingFinishSignal { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateSprite();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SceneLoadingFinishSignal, UpdateSprite);
    }

    protected override void OnClick()
    {
        LumoAudio.SetIsOn(!LumoAudio.IsOn);
        UpdateSprite();
    }

    public void UpdateSprite()
    {
        _iconImage.Sprite = LumoAudio.IsOn ? _onSprite : _offSprite;
        // Comes after the sprite is set, since the size is taken from it.
        _iconImage.SetNativeSize();
    }
}
