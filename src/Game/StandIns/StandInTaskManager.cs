/*
 * Plays a task in which a touch is enough to fulfil a wish. The first frame picks the task, sets
 * the couple in the room and makes a button for each wish. A button's first touch announces the
 * item and lowers the shared count _open; the last one brings the next button. EnterNextScene then
 * completes the task.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.StandIns;

/// <summary>Stands in for make-up and dressing: each wish comes true when it is touched; then the task is complete.</summary>
public sealed class StandInTaskManager : GameGenericSceneBase
{
    [Setting] public SceneObject wishes = null!;
    [Setting] public SceneObject bridePlace = null!;
    [Setting] public SceneObject groomPlace = null!;

    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;

    private TaskItem? _task;
    /// <summary>
    /// Wishes not touched yet: AddWish raises it, the first touch of each lowers it.
    /// </summary>
    private int _open;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SetNextButtonStatus(false);
        // Without a job _task stays null, so EnterNextScene does nothing either.
        if (TaskRecordModel.CurSelectTask is not { } job) return;
        var started = TaskRecordModel.CurStartTaskItem;
        // A started task counts only if it belongs to this scene; otherwise the scene's own task
        // is looked up, with true before false.
        _task = started?.TaskType.TargetScene() == m_SceneID ? started : GameTaskManager.GetCurSceneTaskItem(true) ?? GameTaskManager.GetCurSceneTaskItem(false);
        if (_task is null) return;
        ShowCouple(job);
        // A task that names nothing gets one wish made up, for only a touch brings the next
        // button.
        if (_task.TaskTargetItems.Count == 0) AddWish(new TaskTargetItem { IconName = _task.TaskType.AnyRequestIcon() });
        foreach (var target in _task.TaskTargetItems) AddWish(target);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_dressup_item);
    }

    private void ShowCouple(TaskSystem job)
    {
        CoupleControl.GetOrCreateCouple(job, useBasicDress: m_SceneID == LumoSceneID.MakeUp);
        this.Place(CoupleControl.Girl, bridePlace, "player01@common_standby");
        this.Place(CoupleControl.Boy, groomPlace, "player02@common_standby");
    }

    private void AddWish(TaskTargetItem target)
    {
        _open++;
        var button = Ui.Button<LumoUINormalButton>(wishes, "Wish", "card-white", 0, 0, 190, 190);
        Ui.Picture(button.Object, target.IconName, 0, 0, 130, 130).KeepsShape = true;
        button.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dressup_item);
        // Each call has its own flag, so that a second touch of the same wish does not lower the
        // count again.
        var isDone = false;
        button.OnClickEvent += _ =>
        {
            if (isDone) return;
            isDone = true;
            Tick(button.Object);
            // TaskTip listens to this and shows its tick where type and key match.
            UseItemSignal.Dispatch(_task!.TaskType, target.TargetItem);
            FtueGuideSignal.Dispatch(FtueSubStep.Non);
            // With three wishes the count goes from 3 to 2, 1 and 0, and only the last touch gets
            // past here.
            if (--_open > 0) return;
            SetNextButtonStatus(true);
            FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_dressup_vbutton);
        };
    }

    private static void Tick(SceneObject wish)
    {
        LumoAudio.PlaySound("sound_effect/success_1");
        var sign = Ui.DoneMark(wish, 72, 72, 64);
        sign.Transform.LocalScale = new Vector3(0.3f);
        Tweens.Scale(sign, Vector3.One, 0.5).With(Ease.OutElastic);
    }

    protected override void EnterNextScene()
    {
        if (_task is null) return;
        GameTaskManager.CompleteTask(_task.TaskType);
        GameTaskManager.DoNextTaskLogic();
    }
}
