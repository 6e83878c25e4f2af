using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>The button that leads on: it springs up with a burst of stickers, then beats softly, so that the eye finds it.</summary>
public class GameUIScaleButton : LumoUITweenScaleButton
{
    private const string ShowSound = "Sfx/Video 1/Common/finish_task_0.1";

    private Tween? _show;

    public override void OnCreated()
    {
        (isIntervalScale, pingpongTime) = (false, 1);
        base.OnCreated();
    }

    /// <summary>Shows the button, or draws the eye to it when it is shown already.</summary>
    public void PlayWithEffect()
    {
        if (!Object.ActiveSelf)
        {
            Object.SetActive(true);
            StopTweenScale();
            Transform.LocalScale = Vector3.Zero;
            _show = Tweens.Scale(Object, RestScale, 1).With(Ease.OutElastic).IgnoringTimeScale().OnComplete(PlayTweenScale);
        }
        else if (_show is not { IsEnded: false }) PlayTweenScale();
        LumoAudio.PlaySound(ShowSound);
        LumoLoad.Instantiate(StickerBurst.TemplatePath, Object, TransStayOption.Local);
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
