using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>A button that pulses until it is touched: three beats and a rest, or without end.</summary>
public class LumoUITweenScaleButton : LumoUINormalButton
{
    private const int Beats = 3;
    private const double Rest = 4;
    private const float BeatSeconds = 0.33f;

    private Tween? _pulse;

    /// <summary>Off, nothing but <see cref="PlayTweenScale"/> starts it.</summary>
    [Setting] public bool TweenScaleEnable = true;

    /// <summary>Pulses as soon as it is seen.</summary>
    [Setting] public bool startAutomatically = true;

    [Setting] public bool ignoreTimeScale = true;

    /// <summary>For the way out, and again for the way back; beats with a rest have their own.</summary>
    [Setting] public float pingpongTime = BeatSeconds;

    [Setting] public bool isIntervalScale = true;

    /// <summary>Shares of the button's own size.</summary>
    [Setting] public LumoVector3Range scaleRange = new(Vector3.One, new Vector3(1.1f));

    public bool isTweenScaleing { get; private set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (isIntervalScale) pingpongTime = BeatSeconds;
    }

    public override void OnActivated()
    {
        base.OnActivated();
        if (startAutomatically && TweenScaleEnable) PlayTweenScale();
    }

    public void PlayTweenScale() => Begin(0);

    private void Begin(double delay)
    {
        if (isTweenScaleing) return;
        TweenScaleEnable = isTweenScaleing = true;
        if (isIntervalScale) OnPlayTweenScale(delay);
        else Pulse(delay, legs: 0);
    }

    private void OnPlayTweenScale(double delay) => Pulse(delay, 2 * Beats).OnComplete(() => OnPlayTweenScale(Rest));

    private Tween Pulse(double delay, int legs)
    {
        _pulse?.Cancel();
        // After a delay it has come to rest by itself.
        if (delay == 0) StandStill(m_OriginalScale * scaleRange.From);
        _pulse = Tweens.Scale(Object, m_OriginalScale * scaleRange.To, pingpongTime).With(Ease.InOutQuad).After(delay).PingPong(legs);
        return ignoreTimeScale ? _pulse.IgnoringTimeScale() : _pulse;
    }

    public void StopTweenScale()
    {
        if (!isTweenScaleing) return;
        isTweenScaleing = false;
        _pulse?.Cancel();
        Transform.LocalScale = m_OriginalScale * scaleRange.From;
    }

    /// <summary>It stands still under the finger, and goes on once it has its own size again.</summary>
    protected override void OnButtonPress(bool press)
    {
        if (TweenScaleEnable) StopTweenScale();
        base.OnButtonPress(press);
        if (TweenScaleEnable && !press) Begin(PressSeconds);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        StopTweenScale();
    }
}
