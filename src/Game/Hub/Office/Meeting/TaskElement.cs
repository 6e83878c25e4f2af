using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The button of one task in a meeting.</summary>
public sealed class TaskElement : LumoUINormalButton
{
    private const double Seconds = 0.4;

    /// <summary>The way of the task's picture out of the wish's.</summary>
    private static readonly Vector2 BesideWish = new(-23, -9);

    /// <summary>Of the task's picture there.</summary>
    private const float SizeBesideWish = 0.88f;

    [Setting] public SceneObject normalBg = null!;
    [Setting] public CanvasGroup completeBg = null!;
    [Setting] public Image icon = null!;
    [Setting] public Text title = null!;
    [Setting] public SceneObject check = null!;

    /// <summary>The same picture as in the couple's thoughts, in a cloud, too: here it comes true.</summary>
    [Setting] public WantitemTip wish = null!;

    /// <summary>Nobody is sent to a finished task.</summary>
    [Setting] public GuideSpot spot = null!;

    [Inject] public ScreenTaskOpenSignal ScreenTaskOpenSignal { get; set; } = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    /// <summary>Where the task's picture is without a wish.</summary>
    private Vector2 _middle;

    public TaskItem Task { get; private set; } = null!;

    /// <summary>Its wish shows somebody who gets ready: one face tells who and what, and a second one beside it would be a stranger.</summary>
    private bool IsSeenInWish => Task is
    {
        TaskTargetItems.Count: > 0, TaskType: TaskType.Spa or TaskType.Spa_boy or TaskType.BeautyArtist or TaskType.BeautyArtist_boy,
    };

    /// <summary>Other tasks are wished for themselves, and their own picture is in the thoughts already; so are dresses.</summary>
    private bool HasWish => Task.TaskTargetItems is [{ TargetItem: not "dress" }, ..] && !IsSeenInWish;

    public static TaskElement CreateTaskElement(SceneObject parent, TaskItem task)
    {
        var path = task.TaskType.IsBounsTask() ? "bounsTaskElement" : "taskElement";
        var element = LumoLoad.Instantiate<TaskElement>(path, parent, TransStayOption.Local)!;
        element.Task = task;
        // Clothes alone would not do: groom and best man may both wish for trousers, and who can't read would not know whose card is whose.
        var picture = element.IsSeenInWish ? task.TaskTargetItems[0].IconName : task.TaskType.IconPath();
        element.icon.Sprite = picture.Length > 0 ? Resources.Load<Sprite>(picture) : null;
        if (element.HasWish) element.wish.SetImage(task);
        element._middle = element.icon.Rect.AnchoredPosition;
        element.title.Content = task.TaskType.TitleName();
        element.ShowState();
        return element;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(UpdateTaskSystemSignal, ShowState);
    }

    /// <summary>A task just completed keeps its old look until the effect shows the new one.</summary>
    private void ShowState()
    {
        if (Task is null) return;
        var isComplete = Task is { TaskCompleteState: true, JustComplete: false };
        normalBg.SetActive(!isComplete);
        completeBg.Object.SetActive(isComplete);
        check.SetActive(isComplete);
        var isWished = HasWish && !isComplete;
        wish.Object.SetActive(isWished);
        icon.Rect.AnchoredPosition = isWished ? _middle + BesideWish : _middle;
        icon.Transform.LocalScale = new(isWished ? SizeBesideWish : 1);
        spot.Enabled = !Task.TaskCompleteState;
    }

    protected override void OnClick()
    {
        base.OnClick();
        FirstWedding.TaskStarted();
        TaskRecordModel.CurStartTaskItem = Task;
        var scene = Task.TaskType.TargetScene();
        if (scene == LumoSceneID.None) ScreenTaskOpenSignal.Dispatch(Task.TaskType);
        else LumoMainController.EnterScene(scene);
    }

    /// <summary>It has arrived with the others, and waits to be pressed.</summary>
    public void Bob(double delay)
    {
        if (!Task.TaskCompleteState) Tweens.Scale(Object, new Vector3(1.1f), 0.18).With(Ease.InOutSine).After(delay).PingPong(2);
    }

    /// <summary>Celebrates the task once.</summary>
    public void ShowEffect()
    {
        if (!Task.JustComplete) return;
        Task.JustComplete = false;
        TaskRecordModel.SaveCurTask();
        StartRoutine(ShowCompleteEffect());
    }

    private IEnumerator ShowCompleteEffect()
    {
        LumoAudio.PlaySound(GameAudioId.achieve_one_achievement);
        LumoLoad.Instantiate(StickerBurst.TemplatePath, Object, TransStayOption.Local);
        completeBg.Object.SetActive(true);
        completeBg.Alpha = 0;
        Tweens.Fade(completeBg, 1, Seconds);
        yield return new WaitSeconds(Seconds);
        ShowState();
        check.Transform.LocalScale = new Vector3(1.8f);
        Tweens.Scale(check, Vector3.One, Seconds).With(Ease.OutElastic);
    }
}
