using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>A button that pops in and then pulses, so that the eye finds it.</summary>
public class GameUIScaleButton : LumoUINormalButton
{
    private Tween? _show;

    /// <summary>Shows the button: it springs up from nothing, then beats softly until it is hidden.</summary>
    public void PlayWithEffect()
    {
        if (Object.ActiveSelf && _show is { IsEnded: false }) return;
        var appears = !Object.ActiveSelf;
        Object.SetActive(true);
        _show?.Cancel();
        if (!appears)
        {
            Pulse();
            return;
        }
        Transform.LocalScale = Vector3.Zero;
        _show = Tweens.Scale(Object, Vector3.One, 0.8).With(Ease.OutElastic).OnComplete(Pulse);
    }

    public void Hide()
    {
        _show?.Cancel();
        Object.SetActive(false);
    }

    public void Pulse()
    {
        _show?.Cancel();
        _show = Tweens.Scale(Object, new Vector3(1.08f), 0.8).With(Ease.InOutSine).PingPong();
    }
}
