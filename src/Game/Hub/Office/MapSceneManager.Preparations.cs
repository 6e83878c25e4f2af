using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Hub;

/// <summary>What is prepared in the office itself, and the way from one task to the next.</summary>
public sealed partial class MapSceneManager
{
    private const double CelebrationSeconds = 1.2, PressSeconds = 0.35, TapSeconds = 0.2;

    /// <summary>So far a resting hand may move the mouse, in layout units.</summary>
    private const float Trembling = 40;

    private TaskType _screenTask;
    private bool _hasFinishedTask;

    /// <summary>The meeting makes room for a preparation.</summary>
    private void ShowScreenTask(TaskType type)
    {
        MapSceneData.CurMeetingState = MeetingState.Screen;
        _screenTask = type;
        meetingPanel.HideUIWithAnim();
    }

    private void ShowTaskPopup()
    {
        if (PreparationPopups.Create(_screenTask, popupParent, OnshowOver)) return;
        OnshowOver(false);
    }

    /// <summary>A preparation has closed; OK goes on to the job's next task, once the couple has shown how pleased they are.</summary>
    private void OnshowOver(bool clickOk)
    {
        _hasFinishedTask = clickOk;
        CloseScreenTask(_screenTask);
    }

    private void CloseScreenTask(TaskType type)
    {
        if (MapSceneData.CurMeetingState != MeetingState.Screen) return;
        MapSceneData.CurMeetingState = MeetingState.Meeting;
        UpdateState();
    }

    /// <summary>After the meeting has shown: what was finished is celebrated, and the next preparation opens by itself.</summary>
    private void AutoOpenPopup()
    {
        if (meetingPanel.GoesOn) return;
        if (_hasFinishedTask)
        {
            _hasFinishedTask = false;
            people.Please();
            if (GameTaskManager.GetNextAviableTask() is not null) StartRoutine(WalkOn(GoOn));
            return;
        }
        var type = GameTaskManager.AutoOpenTaskType;
        if (type == TaskType.None) return;
        GameTaskManager.AutoOpenTaskType = TaskType.None;
        if (type.TargetScene() != LumoSceneID.None) return;
        people.Please();
        StartRoutine(WalkOn(() => ShowNext(type)));
    }

    private void GoOn()
    {
        GameTaskManager.DoNextTaskLogic();
        var type = GameTaskManager.AutoOpenTaskType;
        if (type.TargetScene() != LumoSceneID.None) return;
        GameTaskManager.AutoOpenTaskType = TaskType.None;
        ShowNext(type);
    }

    /// <summary>The finished card gets its tick, then the next one is pressed as by a finger, and opens; but whoever touches anything before, or reaches for it with the mouse, goes their own way.</summary>
    private IEnumerator WalkOn(Action next)
    {
        meetingPanel.GoesOn = true;
        var (isChoosing, pointer) = (meetingPanel.WasTouchedEarly, Input.Pointer);
        for (var waited = 0.0; !isChoosing && waited < CelebrationSeconds; waited += Time.Delta)
        {
            yield return null;
            isChoosing = Input.Phase == PointerPhase.Pressed || Vector2.Distance(Input.Pointer, pointer) > Trembling * InterfaceSpace.PixelsPerUnit;
            if (!isChoosing && waited < CelebrationSeconds - PressSeconds && waited + Time.Delta >= CelebrationSeconds - PressSeconds)
                meetingPanel.ShowPressed(GameTaskManager.GetNextAviableTask(), PressSeconds);
        }
        if (isChoosing)
        {
            // What was touched opens first; more tasks would slide in below the finger.
            while (Input.IsPointerDown) yield return null;
            yield return new WaitSeconds(TapSeconds);
        }
        meetingPanel.GoesOn = false;
        if (MapSceneData.CurMeetingState != MeetingState.Meeting) yield break;
        if (isChoosing) meetingPanel.ShowEffect();
        else next();
    }

    private void ShowNext(TaskType type)
    {
        TaskRecordModel.CurStartTaskItem = TaskRecordModel.CurSelectTask?.GetTaskItem(type);
        ShowScreenTask(type);
    }
}
