/*
 * Show and Hide act only when InShow changes and tie the object's active state to its animation,
 * while a click ends the animation before it enters the map scene.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The cover's start button: it springs up, beats, and leads into the game. Nobody hears of its click.</summary>
public class LumoStartButton : LumoUINormalButton
{
    private const double ShowSeconds = 0.8, BeatSeconds = 1;
    private const float Growth = 1.1f;

    [Setting] public bool InShow;

    public void Show()
    {
        if (InShow) return;
        InShow = true;
        Object.SetActive(true);
        PlayPingpong();
    }

    public void Hide()
    {
        if (!InShow) return;
        InShow = false;
        StopPingpong();
        Object.SetActive(false);
    }

    public virtual void PlayPingpong()
    {
        Tweens.Cancel(Object);
        Transform.LocalScale = Vector3.Zero;
        // The beat starts only once the spring has ended, so the two don't fight over the scale;
        // it then swings between 1 and 1.1.
        Tweens.Scale(Object, Vector3.One, ShowSeconds).With(Ease.OutElastic).OnComplete(() =>
            Tweens.Scale(Object, new Vector3(Growth), BeatSeconds).PingPong());
    }

    public virtual void StopPingpong()
    {
        // Cancelling may leave the scale anywhere on its way, so full size is set by hand.
        Tweens.Cancel(Object);
        Transform.LocalScale = Vector3.One;
    }

    protected override void OnClick()
    {
        StopPingpong();
        LumoMainController.EnterScene(LumoSceneID.Map);
    }
}
