using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>The button that leads on: it springs up, then beats softly, so that the eye finds it.</summary>
public class GameUIScaleButton : LumoUITweenScaleButton
{
    private const string ShowSound = "Sfx/Video 1/Common/finish_task_0.1";

    /// <summary>Where its stickers fly, for those that would cover things to choose from; none for the button itself.</summary>
    [Setting] public SceneObject? stickerPlace;

    private Tween? _show;

    public override void OnCreated()
    {
        (isIntervalScale, pingpongTime) = (false, 1);
        base.OnCreated();
    }

    /// <summary>Hidden while it sprang up, it beats at once.</summary>
    public override void OnActivated()
    {
        _show?.Cancel();
        base.OnActivated();
    }

    /// <summary>Draws the eye to the button, with a chime and stickers; shows it first when it is hidden.</summary>
    public void PlayWithEffect()
    {
        PopIn();
        LumoAudio.PlaySound(ShowSound);
        LumoLoad.Instantiate(StickerBurst.TemplatePath, stickerPlace ?? Object, TransStayOption.Local);
    }

    /// <summary>Shows the button without a celebration.</summary>
    public void PopIn()
    {
        if (_show is { IsEnded: false }) return;
        if (Object.ActiveSelf)
        {
            PlayTweenScale();
            return;
        }
        Object.SetActive(true);
        StopTweenScale();
        Transform.LocalScale = Vector3.Zero;
        _show = Tweens.Scale(Object, m_OriginalScale, 1).With(Ease.OutElastic).IgnoringTimeScale().OnComplete(PlayTweenScale);
    }

    public void Hide()
    {
        _show?.Cancel();
        Object.SetActive(false);
    }

    protected override void OnButtonPress(bool press)
    {
        if (_show is { IsEnded: false })
        {
            _show.Cancel();
            PlayTweenScale();
        }
        base.OnButtonPress(press);
    }
}
