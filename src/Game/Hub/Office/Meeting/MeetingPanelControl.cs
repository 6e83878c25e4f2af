using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>A meeting: the couple's wishes in a bubble above, their tasks below, and the wedding when all is done.</summary>
public sealed class MeetingPanelControl : GameView
{
    private const double Seconds = 0.4;
    private const float HiddenY = -220;

    /// <summary>From the middle to the wedding's button, and from one task to the next. The button stays where it is, however many tasks there are.</summary>
    private const float RoomForTasks = 306, Pitch = 160;

    [Setting] public SceneObject thinkBubble = null!;
    [Setting] public SceneObject thinkLayout = null!;
    [Setting] public ThoughtCloud thinkBackground = null!;
    [Setting] public SceneObject bottomPanel = null!;
    [Setting] public SceneObject elements = null!;
    [Setting] public LumoUINormalButton closeButton = null!;
    [Setting] public WeddingTimeButton weddingButton = null!;

    /// <summary>Catches touches while things move.</summary>
    [Setting] public SceneObject shield = null!;

    /// <summary>Says that these are more tasks.</summary>
    [Setting] public SceneObject secondListMark = null!;

    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public GameRoleStateModel roleStateModel { get; set; } = null!;
    [Inject] public GameTaskManager GameTaskManager { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    private readonly List<TaskElement> _elements = [];

    /// <summary>On the wishes in the bubble.</summary>
    private readonly List<(TaskItem Task, SceneObject Tick)> _ticks = [];

    private TaskSystem? _job;
    private Tween? _switching;
    private Vector2 _elementsHome;
    private bool _showsSecondList;

    /// <summary>The photographs are taken: nobody would see what is still made for this wedding. Only the way back into it is left.</summary>
    private bool IsDanced => _job is { WeddingData.danced: not null };

    /// <summary>The next task opens by itself in a moment: no other tasks and no wedding are offered before.</summary>
    public bool GoesOn { get; set; }

    /// <summary>Somebody already touched it while it slid in; the card below the finger opens.</summary>
    public bool WasTouchedEarly { get; private set; }

    public event Action? OnShowUI;

    public event Action? OnHideUI;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        closeButton.OnClickEvent += _ => ClosePanel();
        _elementsHome = elements.Rect!.AnchoredPosition;
        PlaceHidden();
        Object.SetActive(false);
    }

    private void PlaceHidden()
    {
        thinkBubble.Transform.LocalScale = closeButton.Transform.LocalScale = Vector3.Zero;
        bottomPanel.Rect!.AnchoredPosition = bottomPanel.Rect.AnchoredPosition with { Y = HiddenY };
        shield.SetActive(false);
    }

    public void ShowUIWithAnim()
    {
        Object.SetActive(true);
        Tweens.Cancel(elements);
        UpdateUI();
        elements.Rect!.AnchoredPosition = _elementsHome;
        secondListMark.SetActive(_showsSecondList);
        LumoAudio.PlaySound(GameAudioId.task_bar_open_012);
        WasTouchedEarly = false;
        StartRoutine(Arrive(Move(Vector3.One, 0, () =>
        {
            OnShowUI?.Invoke();
            ShowEffect();
            if (!GoesOn)
                for (var i = 0; i < _elements.Count; i++) _elements[i].Bob(0.1 * i);
            FirstWedding.MeetingShown(isWeddingNext: _job is not { TaskComplete: false });
        })));
    }

    private IEnumerator Arrive(Tween movement)
    {
        using var _ = LumoMainController.BlockTouch();
        for (var touch = EarlyTouch.Watch(this, movement); touch.MoveNext(); WasTouchedEarly |= Input.Phase == PointerPhase.Pressed) yield return null;
    }

    public void HideUIWithAnim()
    {
        _switching?.Cancel();
        FirstWedding.TakeHandAway();
        // The shield stops no back key, which would lead on from a state that nobody has shown yet.
        LumoMainController.BlockTouch(Move(Vector3.Zero, HiddenY, () =>
        {
            Object.SetActive(false);
            OnHideUI?.Invoke();
        }));
    }

    private Tween Move(Vector3 scale, float y, Action done)
    {
        shield.SetActive(true);
        foreach (var o in (ReadOnlySpan<SceneObject>)[thinkBubble, closeButton.Object, bottomPanel]) Tweens.Cancel(o);
        Tweens.Scale(thinkBubble, scale, Seconds).With(Ease.InOutSine);
        Tweens.Scale(closeButton.Object, scale, Seconds).With(Ease.InOutSine);
        return Tweens.MoveAnchored(bottomPanel, bottomPanel.Rect!.AnchoredPosition with { Y = y }, Seconds).With(Ease.InOutSine).OnComplete(() =>
        {
            shield.SetActive(false);
            done();
        });
    }

    /// <summary>Back to the list of couples.</summary>
    public void ClosePanel()
    {
        MapSceneData.CurMeetingState = MeetingState.SelectTask;
        HideUIWithAnim();
    }

    private void UpdateUI()
    {
        if (TaskRecordModel.CurSelectTask is not { } job || job == _job) return;
        _job = job;
        _showsSecondList = job is { TaskComplete: true, TaskItemsChildList: not null } && !IsDanced && roleStateModel.IsFtueFinished && TaskRecordModel.ChildTaskItem == job;
        if (!_showsSecondList) TaskRecordModel.ChildTaskItem = null;
        Fill();
        weddingButton.Init(job);
        FirstWedding.CoupleSeated();
    }

    private void Fill()
    {
        var tasks = IsDanced ? [] : _showsSecondList ? [.. Left(_job!.TaskItemsList), .. _job.TaskItemsChildList!] : _job!.TaskItemsList;
        if (_showsSecondList) GameTaskManager.SetFirstListComplete();
        thinkLayout.Transform.RemoveAllChildren();
        _ticks.Clear();
        var wishes = !IsDanced && _job!.BonusTaskItem is { } bonus ? [.. tasks, bonus] : tasks;
        foreach (var task in wishes)
        {
            // Many children press what is only thought of.
            var wish = WantitemTip.Create(thinkLayout, task);
            wish.MainImage.CatchesTouches = true;
            wish.Object.Add<NotYetButton>();
            var tick = wish.AddTick();
            tick.SetActive(task is { TaskCompleteState: true, JustComplete: false });
            _ticks.Add((task, tick));
        }
        thinkBackground.Fit(wishes.Count);
        foreach (var element in _elements) SceneObject.Destroy(element.Object);
        _elements.Clear();
        foreach (var task in tasks) _elements.Add(TaskElement.CreateTaskElement(elements, task));
        Arrange(tasks.Count);
    }

    /// <summary>In the middle, unless they need the room on the left, too.</summary>
    private void Arrange(int count)
    {
        var half = count * Pitch / 2;
        var scale = Math.Min(1, RoomForTasks * 1.3f / half);
        elements.Transform.LocalScale = new Vector3(scale);
        _elementsHome.X = Math.Min(0, RoomForTasks - half * scale);
        var mark = secondListMark.Rect!;
        mark.AnchoredPosition = mark.AnchoredPosition with { X = _elementsHome.X - half * scale };
    }

    /// <summary>What the first list leaves open never holds it up, but can still be done beside the second.</summary>
    private static IEnumerable<TaskItem> Left(List<TaskItem> first) => first.Where(static t => !t.TaskCompleteState || t.JustComplete);

    /// <summary>So that everybody sees which task opens by itself.</summary>
    public void ShowPressed(TaskItem? task, double seconds) => _elements.Find(e => e.Task == task)?.ShowPressed(seconds / 2);

    /// <summary>After each show: celebrates what was finished, then offers the wedding or more tasks.</summary>
    public void ShowEffect()
    {
        foreach (var element in _elements) element.ShowEffect();
        TickWishes();
        if (GoesOn || _job is not { TaskComplete: true } job) return;
        var wasJustComplete = job.JustCompleteTip;
        if (!roleStateModel.IsFtueFinished || _showsSecondList || IsDanced || job.TaskItemsChildList is not { Count: > 0 }) weddingButton.ShowEffect();
        else _switching = Tweens.Call(wasJustComplete ? 1 : 0.5, () => StartRoutine(PlaySwitchTaskLayout()), this);
    }

    /// <summary>The finished tasks leave to the left, more come from the right.</summary>
    private IEnumerator PlaySwitchTaskLayout()
    {
        // What a finger is on opens first.
        while (Input.IsPointerDown) yield return null;
        if (_job is null || !LumoMainController.Instance.TouchEnable) yield break;
        using var _ = LumoMainController.BlockTouch();
        TaskRecordModel.ChildTaskItem = _job;
        var touch = new EarlyTouch(this);
        var way = new Vector2(elements.Rect!.Size.X, 0);
        yield return Slide(_elementsHome - way, Ease.InSine, touch);
        touch.ForgetUnlessOn(weddingButton);
        _showsSecondList = true;
        Fill();
        elements.Rect.AnchoredPosition = _elementsHome + way;
        yield return Slide(_elementsHome, Ease.OutSine, touch);
        secondListMark.SetActive(true);
        // Finished before the program was closed.
        foreach (var element in _elements) element.ShowEffect();
        TickWishes();
        weddingButton.ShowEffect();
        touch.Answer();
    }

    /// <summary>What has just come true gets its tick together with its card.</summary>
    private void TickWishes()
    {
        foreach (var (task, tick) in _ticks)
        {
            if (!task.TaskCompleteState || tick.ActiveSelf) continue;
            tick.SetActive(true);
            tick.Transform.LocalScale = Vector3.Zero;
            Tweens.Scale(tick, Vector3.One, Seconds).With(Ease.OutBack);
        }
    }

    private IEnumerator Slide(Vector2 place, Ease ease, EarlyTouch touch)
    {
        var movement = Tweens.MoveAnchored(elements, place, 0.5).With(ease);
        for (; !movement.IsEnded; touch.Look()) yield return null;
    }
}
