using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>Shows its object by playing all tween components on it forward, and hides it by playing them back.</summary>
public sealed class LumoTweenShowOrHide : Component
{
    public enum Status
    {
        Hided,
        Appear,
        Showed,
        Disappear,
    }

    private const int MostTweens = 32;

    private bool m_IsInited;
    private Action? _ended;

    public Status m_Status { get; private set; }

    /// <summary>Begins shown.</summary>
    [Setting] public bool showedOnStart { get; set; }

    /// <summary>Shows itself in the first frame.</summary>
    [Setting] public bool showAutomatically { get; set; }

    /// <summary>Seconds for every member.</summary>
    [Setting] public float showTime { get; set; } = 0.3f;

    /// <summary>All tween components of this object, when there are none.</summary>
    [Setting] public LumoTweenBase[] m_Tweens { get; set; } = [];

    public bool IsShowed => m_Status == Status.Showed;

    public bool IsHided => m_Status == Status.Hided;

    public LumoTweenBase[] Tweens
    {
        get
        {
            if (m_Tweens.Length == 0) RefreshTweens();
            return m_Tweens;
        }
    }

    public void RefreshTweens() => m_Tweens = [.. Object.Components.OfType<LumoTweenBase>()];

    public override void OnCreated() => Init();

    public override void OnFirstFrame()
    {
        if (showAutomatically) Show();
    }

    /// <summary>Hidden on its way, as by a pop-up that covers it, it goes on when it is seen again.</summary>
    public override void OnActivated()
    {
        if (m_Status is Status.Appear or Status.Disappear) ShowOrHide(m_Status == Status.Appear, _ended);
    }

    /// <param name="endAction">Runs when everything has arrived; never when another call comes first.</param>
    public void Show(Action? endAction = null) => ShowOrHide(true, endAction);

    /// <inheritdoc cref="Show"/>
    public void Hide(Action? endAction = null) => ShowOrHide(false, endAction);

    public void ShowOrHide(bool show, Action? endAction = null)
    {
        Init();
        var target = show ? Status.Showed : Status.Hided;
        if (m_Status == target)
        {
            endAction?.Invoke();
            return;
        }
        QVAction.Stop(Object);
        _ended = endAction;
        m_Status = show ? Status.Appear : Status.Disappear;
        var members = Tweens.Take(MostTweens).Where(static t => t.Enabled).ToList();
        // One more bit than members, so that nothing ends before all have begun.
        var pending = (1UL << members.Count + 1) - 1;
        for (var i = 0; i < members.Count; i++)
        {
            var bit = 1UL << i;
            members[i].m_StartByReversed = !show;
            members[i].tweenWrapMode = QVWrapMode.ClampForever;
            members[i].Tween(() => Finish(bit));
        }
        Finish(1UL << members.Count);

        void Finish(ulong bit)
        {
            if (pending == 0 || (pending &= ~bit) != 0) return;
            m_Status = target;
            endAction?.Invoke();
        }
    }

    private void Init()
    {
        if (m_IsInited) return;
        m_IsInited = true;
        foreach (var tween in Tweens)
        {
            if (!tween.Enabled) continue;
            (tween.startAutomatically, tween.tweenWrapMode, tween.tweenTime) = (false, QVWrapMode.ClampForever, showTime);
            // It may have begun by itself.
            tween.TweenStop();
            tween.Init(showedOnStart);
        }
        m_Status = showedOnStart ? Status.Showed : Status.Hided;
    }
}
