using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Base of the preparations: they slide in from below and out again, tell once how they ended, and are gone.</summary>
public abstract class SlidingView : GameBackView
{
    private const double Seconds = 0.4;

    /// <summary>Until a hand shows the first step, where there is no green button yet.</summary>
    private const double FirstHandSeconds = 1.5;

    /// <summary>How long what was made stands before the couple, or what was only chosen, and how fast it is taken away.</summary>
    private const double MadeSeconds = 1.5, ChosenSeconds = 1, AwaySeconds = 0.3;

    private const float ConfettiAway = 350;

    /// <summary>How far the couple sits up where the desk before it is free: its edge still hides the hands that they hold.</summary>
    private const float OverDesk = 0.2f;

    private bool _hasBegun;

    /// <summary>What is prepared here, and finished with OK.</summary>
    [Setting] public TaskType type;

    [Setting] public SceneObject m_ScaleRoot = null!;

    /// <summary>Stays in its corner while the panel slides, as in the meeting.</summary>
    [Setting] public SceneObject back = null!;

    [Setting] public GameUIScaleButton m_ButtonOK = null!;
    [Setting] public NextBadge nextTask = null!;
    [Setting] public TaskTipControl m_TaskTip = null!;

    /// <summary>The view is tall and leaves the couple the left of the screen; otherwise they look over it.</summary>
    [Setting] public bool isBesideCouple;

    /// <summary>The view covers the whole desk and begins where the couple is cut off.</summary>
    [Setting] public bool isLow;

    /// <summary>What becomes of the choice, where it stands before the couple. Without it the chosen picture itself comes there in the end.</summary>
    [Setting] public SceneObject? showpiece;

    /// <summary>The couple looks at one after the other.</summary>
    [Setting] public List<SceneObject> offers = [];

    [Inject] public LumoUIButtonClickSignal ButtonClickSignal { get; set; } = null!;
    [Inject] public GameTaskManager TaskManager { get; set; } = null!;
    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;
    [Inject] public UseItemSignal UseSignal { get; set; } = null!;
    [Inject] public TargetItemUsedSignal TargetItemUsedSignal { get; set; } = null!;

    /// <summary>True when OK was pressed.</summary>
    public Action<bool>? OnCloseAction { get; set; }

    protected TaskSystem Job => TaskModule.CurSelectTask!;

    protected bool IsHiding { get; private set; }

    /// <summary>What a hand would show now to a player who can't read the wish.</summary>
    public abstract SceneObject? NextStep { get; }

    protected static T Create<T>(string path, SceneObject parent) where T : SlidingView => LumoLoad.Instantiate<T>(path, parent, TransStayOption.Local)!;

    protected override void AddListeners()
    {
        Listen(ButtonClickSignal, OnAnyClick);
        Listen(TargetItemUsedSignal, OnWishFulfilled);
    }

    private void OnWishFulfilled()
    {
        if (!IsHiding) m_ButtonOK.PlayWithEffect();
    }

    private void OnAnyClick(LumoUINormalButton button)
    {
        if (IsHiding || !button.UseButtonID) return;
        if (button.ButtonID == LumoUIButtonID.Wedding_Popup_Close) Hide(false);
        else if (button.ButtonID == LumoUIButtonID.Wedding_Popup_OK) Hide(true);
        else if (button.ButtonID == LumoUIButtonID.Wedding_Popup_Back) OnBackClick();
        else return;
        UnheardClicks.Take(button);
    }

    /// <summary>The button that goes one step back, where there is one.</summary>
    protected virtual void OnBackClick() => Hide(false);

    protected override void OnBackButtonClick() => Hide(false);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _hasBegun = true;
        var guide = Object.Add<NextStepGuide>(g => g.Next = () => NextStep);
        nextTask.Next = () => TaskManager.GetNextTaskAfter(Job.GetTaskItem(type))?.TaskType.AnyRequestIcon();
        m_ButtonOK.Hide();
        Dim(0.08f);
        GetInParents<OfficeCameras>()?.Watch(isBesideCouple, isLow);
        if (GetInParents<OfficePeople>() is { } people) (people.Gaze.Showpiece, people.Gaze.Offers, people.SitsUp) = (showpiece, offers, isBesideCouple || isLow ? 1 : OverDesk);
        back.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(back, Vector3.One, Seconds).With(Ease.InOutSine);
        m_ScaleRoot.Rect!.AnchoredPosition = new(0, -768);
        Tweens.MoveAnchored(m_ScaleRoot, default, Seconds).With(Ease.OutSine).OnComplete(() =>
        {
            OnShow();
            if (!m_ButtonOK.Object.ActiveSelf) guide.Hurry(FirstHandSeconds);
        });
    }

    /// <summary>The office behind the view steps back a little, or forward again.</summary>
    private void Dim(float alpha)
    {
        var shade = Object.Get<Image>()!;
        Tweens.Cancel(shade);
        Tweens.Fade(shade, alpha, Seconds);
    }

    /// <summary>The view stands still.</summary>
    protected abstract void OnShow();

    /// <summary>The view begins to leave.</summary>
    protected virtual void OnHide(bool isOk) { }

    /// <summary>The view has left; by default whoever opened it goes on.</summary>
    protected virtual void OnHidden(bool isOk) => OnCloseAction?.Invoke(isOk);

    /// <summary>Only the first call counts. Whoever closes the view in the moment it opens never sees it.</summary>
    protected void Hide(bool isOk)
    {
        if (IsHiding) return;
        IsHiding = true;
        OnHide(isOk);
        if (!_hasBegun)
        {
            Object.SetActive(false);
            Leave(isOk);
            return;
        }
        Dim(0);
        Tweens.Cancel(back);
        Tweens.Scale(back, Vector3.Zero, Seconds).With(Ease.InOutSine);
        Tweens.Cancel(m_ScaleRoot);
        var leaves = Tweens.MoveAnchored(m_ScaleRoot, new(0, -800), Seconds).With(Ease.InSine);
        if (isOk && showpiece is not null && GetInParents<OfficeCameras>() is { } cameras) StartRoutine(Present(showpiece, cameras));
        else leaves.OnComplete(() => Leave(isOk));
    }

    /// <summary>What was made comes to the middle of the desk, and the couple is delighted.</summary>
    private IEnumerator Present(SceneObject made, OfficeCameras cameras)
    {
        var people = GetInParents<OfficePeople>();
        if (people is not null) (people.Gaze.Showpiece, people.SitsUp) = (made, 1);
        made.Transform.SetParent(Transform, ReparentMode.KeepWorldPose);
        // With the room, so that it stays on the desk.
        var way = cameras.Present();
        var from = made.Rect!.AnchoredPosition;
        var to = isBesideCouple ? from - new Vector2(PreparationPanel.CoupleX, 0) : PreparationPanel.OnDesk;
        // Not its own tween: what is squashed on the way loses those.
        Tweens.Value(0, 1, way, share => made.Rect.AnchoredPosition = Vector2.Lerp(from, to, share), this).With(Ease.InOutSine);
        yield return new WaitSeconds(way * 0.8);
        people?.Cheer();
        LumoAudio.PlaySound(GameAudioId.success_1);
        OnPresented();
        var seconds = isBesideCouple ? MadeSeconds : ChosenSeconds;
        // Beside the couple: their faces stay free.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Ui.Place(Object, "Confetti", ConfettiAway * side, 0, 0, 0).Add<ConfettiBurst>(c => (c.speed, c.seconds) = (700, (float)(seconds + AwaySeconds)));
        yield return new WaitSeconds(seconds);
        Tweens.Scale(made, Vector3.Zero, AwaySeconds).With(Ease.InBack).OnComplete(() => Leave(isOk: true));
    }

    /// <summary>The couple sees what was made.</summary>
    protected virtual void OnPresented() { }

    private void Leave(bool isOk)
    {
        GetInParents<OfficePeople>()?.Gaze.Offers = [];
        OnHidden(isOk);
        SceneObject.Destroy(Object);
    }
}
