using Engine;

namespace Lumora.App;

/// <summary>A button that pulses until it is touched: three beats and a rest, or without end.</summary>
public class LumoUITweenScaleButton : LumoUINormalButton
{
    private const float Growth = 1.1f;
    private const int Beats = 3;
    private const double Rest = 4;

    private Tween? _pulse;
    private bool _resumes;

    /// <summary>Pulses as soon as it is seen.</summary>
    [Setting] public bool startAutomatically = true;

    [Setting] public bool isIntervalScale = true;

    /// <summary>For the way out, and again for the way back.</summary>
    [Setting] public float pingpongTime = 0.33f;

    public override void OnActivated()
    {
        base.OnActivated();
        if (startAutomatically) PlayTweenScale();
    }

    public override void OnDeactivated()
    {
        StopTweenScale();
        base.OnDeactivated();
    }

    public void PlayTweenScale()
    {
        if (_pulse is { IsEnded: false }) return;
        Transform.LocalScale = RestScale;
        Pulse(0);
    }

    public void StopTweenScale()
    {
        if (_pulse is null) return;
        _pulse.Cancel();
        _pulse = null;
        Transform.LocalScale = RestScale;
    }

    private void Pulse(double delay)
    {
        _pulse = Tweens.Scale(Object, RestScale * Growth, pingpongTime).With(Ease.InOutQuad).After(delay).IgnoringTimeScale()
            .PingPong(isIntervalScale ? 2 * Beats : 0);
        if (isIntervalScale) _pulse.OnComplete(() => Pulse(Rest));
    }

    protected override void OnButtonPress(bool press)
    {
        if (press)
        {
            _resumes = _pulse is not null;
            StopTweenScale();
        }
        base.OnButtonPress(press);
        if (press || !_resumes) return;
        _resumes = false;
        Pulse(PressSeconds);
    }
}
