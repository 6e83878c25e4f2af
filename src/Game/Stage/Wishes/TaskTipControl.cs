using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Kit;

namespace Game.Stage;

/// <summary>The bubble that shows what the couple wishes and what of it is done; for scenes and preparations.</summary>
public sealed class TaskTipControl : Component
{
    private const double Seconds = 0.3;

    /// <summary>How far the middle of the bubble's tail lies within its edge.</summary>
    private const float TailInside = 6;

    /// <summary>Of a wish that has the bubble to itself, so that it fills it.</summary>
    private const float AloneScale = 1.3f;

    [Setting] public SceneObject layout = null!;
    [Setting] public Image background = null!;

    /// <summary>Points at whoever wishes; mirrored on the right.</summary>
    [Setting] public SceneObject tail = null!;

    /// <summary>Of the bubble with one wish, and for each further one.</summary>
    [Setting] public float normalWidth = 103;

    [Setting] public float widthPerWish = 70;

    /// <summary>Of a wish, where it looks different from everywhere else.</summary>
    [Setting] public SceneObject? template;

    private TaskItem? _task;
    private bool _isShown;

    /// <summary>An empty bubble in front of everything there so far. Whoever wishes is on its left, or on its right.</summary>
    public static TaskTipControl Create(SceneObject parent, Vector2 place, bool isLeftOfPerson = false)
    {
        var tip = Ui.Place(parent, "Wish", place.X, place.Y, 10, 10);
        var tail = Ui.Picture(tip, "bubble-tail", 0, -22, 56, 56).Object;
        tail.Transform.LocalScale = new Vector3(isLeftOfPerson ? -1 : 1, 1, 1);
        var paper = Ui.Picture(tip, "bubble", 0, 0, 110, 104);
        var wishes = Ui.Place(tip, "Layout", 0, 2, 10, 70);
        wishes.Add<HorizontalLayout>(static l => (l.Spacing, l.ChildAlign) = (6, Align.Middle));
        return tip.Add<TaskTipControl>(t => (t.layout, t.background, t.tail) = (wishes, paper, tail));
    }

    public override void OnCreated() => Transform.LocalScale = Vector3.Zero;

    /// <summary>A task without wishes shows nothing.</summary>
    public void ShowTip(TaskItem? task)
    {
        if (task is null || task.TaskTargetItems.Count == 0) return;
        Tweens.Cancel(Object);
        if (_isShown) Tweens.Scale(Object, Vector3.Zero, Seconds).OnComplete(() => Appear(task));
        else Appear(task);
        _isShown = true;
    }

    private void Appear(TaskItem task)
    {
        LumoAudio.PlaySound(GameAudioId._10bubble_020);
        if (_task != task) Fill(task);
        Tweens.Scale(Object, Vector3.One, 1).With(Ease.OutElastic)
            .OnComplete(() => Tweens.Scale(Object, new Vector3(1.05f), 1).With(Ease.InOutSine).PingPong());
    }

    private void Fill(TaskItem task)
    {
        _task = task;
        layout.Transform.RemoveAllChildren();
        foreach (var target in task.TaskTargetItems) TaskTip.CreateTaskTip(template, layout, task.TaskType, target);
        layout.Transform.LocalScale = new Vector3(task.TaskTargetItems.Count == 1 ? AloneScale : 1);
        var width = normalWidth + widthPerWish * (task.TaskTargetItems.Count - 1);
        background.Rect.Size = background.Rect.Size with { X = width };
        tail.Rect!.AnchoredPosition = tail.Rect.AnchoredPosition with { X = (TailInside - width / 2) * tail.Transform.LocalScale.X };
    }

    /// <param name="hidden">Runs when it is gone, unless it is shown again before.</param>
    public void Hide(Action? hidden = null)
    {
        Tweens.Cancel(Object);
        Tweens.Scale(Object, Vector3.Zero, Seconds).OnComplete(() => hidden?.Invoke());
        _isShown = false;
    }
}
