using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// Moves one property of its object between the two ends of a range: once, again and again, or there and back, for as long as the
/// object is active. <see cref="LumoTweenShowOrHide"/> plays several of them together.
/// </summary>
public abstract class LumoTweenBase : Component
{
    private const int None = -1;

    private int m_LastTweenId = None;

    /// <summary>The next leg runs from the range's end back to its start.</summary>
    [Setting] public bool m_StartByReversed { get; set; }

    [Setting] public bool startAutomatically { get; set; } = true;

    [Setting] public bool ignoreTimeScale { get; set; } = true;

    /// <summary>Seconds for one leg.</summary>
    [Setting] public float tweenTime { get; set; } = 0.3f;

    [Setting] public Ease tweenEaseType { get; set; } = Ease.InOutQuad;

    [Setting] public QVWrapMode tweenWrapMode { get; set; } = QVWrapMode.PingPong;

    /// <summary>How many legs are left; negative for no end. It isn't restored afterwards.</summary>
    [Setting] public int m_TweenLoopCount { get; set; } = -1;

    /// <summary>The start value of this run has been applied.</summary>
    protected bool m_IsInited { get; private set; }

    /// <summary>Puts the property at the range's start, or at its end.</summary>
    protected abstract void TweenInit(bool reversed);

    /// <summary>Begins the way to the range's end, or to its start; none when the object lacks what would move.</summary>
    protected abstract Tween? TweenRun(bool toEnd, float time);

    public override void OnFirstFrame() => Init();

    public override void OnActivated()
    {
        if (startAutomatically) Tween();
    }

    public override void OnDeactivated() => TweenStop();

    public void Init()
    {
        if (!m_IsInited) Init(m_StartByReversed);
    }

    public void Init(bool reversed)
    {
        m_StartByReversed = reversed;
        TweenInit(reversed);
        m_IsInited = true;
    }

    /// <summary>Runs from where the property stands. False, with the end action done, when there is nothing to move.</summary>
    public bool Tween(Action? endAction = null)
    {
        Init();
        TweenStop();
        if (TweenRun(!m_StartByReversed, tweenTime) is not { } tween)
        {
            endAction?.Invoke();
            return false;
        }
        if (ignoreTimeScale) tween.IgnoringTimeScale();
        m_LastTweenId = tween.With(tweenEaseType).OnComplete(() => LegEnded(endAction)).Id;
        return true;
    }

    /// <param name="reversed">From the end to the start.</param>
    /// <param name="reset">Jumps back afterwards.</param>
    /// <param name="endAction">Runs last.</param>
    public bool TweenOnce(bool reversed, bool reset, Action? endAction = null)
    {
        m_StartByReversed = reversed;
        tweenWrapMode = reset ? QVWrapMode.Once : QVWrapMode.ClampForever;
        return Tween(endAction);
    }

    /// <param name="reversed">The first leg runs from the end to the start.</param>
    /// <param name="loopCount">Legs, so there and back are two; negative for no end.</param>
    /// <param name="pingPong">Comes back instead of jumping back.</param>
    /// <param name="endAction">Runs after the last leg.</param>
    public bool TweenLoop(bool reversed, int loopCount, bool pingPong, Action? endAction = null)
    {
        (m_StartByReversed, m_TweenLoopCount) = (reversed, loopCount);
        tweenWrapMode = pingPong ? QVWrapMode.PingPong : QVWrapMode.Loop;
        return Tween(endAction);
    }

    /// <summary>Leaves the property where it is; the end action never runs.</summary>
    public void TweenStop()
    {
        if (m_LastTweenId != None) Tweens.Cancel(m_LastTweenId);
        m_LastTweenId = None;
    }

    private void LegEnded(Action? endAction)
    {
        m_LastTweenId = None;
        if (tweenWrapMode is QVWrapMode.PingPong or QVWrapMode.Loop)
        {
            if (m_TweenLoopCount > 0) m_TweenLoopCount--;
            if (m_TweenLoopCount != 0)
            {
                if (tweenWrapMode == QVWrapMode.PingPong) m_StartByReversed = !m_StartByReversed;
                else m_IsInited = false;
                Tween(endAction);
                return;
            }
        }
        else if (tweenWrapMode == QVWrapMode.Once) Init(m_StartByReversed);
        endAction?.Invoke();
    }
}
