using Engine;
using Game.Jobs;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>One wish of a task with its tick; it follows what the player does. Fulfilled, it shows what is worn now.</summary>
public sealed class TaskTip : GameView
{
    [Setting] public WantitemTip icon = null!;
    [Setting] public SceneObject tick = null!;

    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;
    [Inject] public CancelTargetItemSignal CancelTargetItemSignal { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;

    private TaskType _type;
    private TaskTargetItem? _target;

    /// <param name="template">None for the usual one.</param>
    /// <param name="parent">Lays it out.</param>
    /// <param name="type">The task's.</param>
    /// <param name="target">The wish.</param>
    public static TaskTip CreateTaskTip(SceneObject? template, SceneObject parent, TaskType type, TaskTargetItem target)
    {
        var tip = template is null
            ? LumoLoad.Instantiate<TaskTip>("taskTipitem", parent, TransStayOption.Local)!
            : SceneObject.Instantiate(template, parent).Get<TaskTip>()!;
        tip.UpdateTip(type, target);
        return tip;
    }

    public void UpdateTip(TaskType type, TaskTargetItem target)
    {
        (_type, _target) = (type, target);
        Show(target.Complete);
    }

    private void Show(bool isDone)
    {
        tick.SetActive(isDone);
        if (_target is null) return;
        if (isDone && TaskRecordModel.CurSelectTask is { } job && WishPictures.OfWorn(job, _type, _target.TargetItem) is { } worn) icon.SetImage(worn);
        else icon.SetImage(_type, _target);
    }

    protected override void AddListeners()
    {
        Listen(UseItemSignal, OnUse);
        Listen(CancelTargetItemSignal, OnCancel);
    }

    /// <summary>Bride and groom may both wish for shoes.</summary>
    private void OnUse(TaskType type, string key)
    {
        if (type == _type && _target is { TargetItem.Length: > 0 } && _target.TargetItem == key) Show(isDone: true);
    }

    private void OnCancel(TaskTargetItem target)
    {
        if (_target == target) Show(isDone: false);
    }
}
