using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;

namespace Game.Hub;

/// <summary>Leads to the wedding, once every task that counts is finished. Until then it stands there pale, as what all the tasks are for.</summary>
public sealed class WeddingTimeButton : GameUIScaleButton
{
    /// <summary>Smaller than the tasks, which come first.</summary>
    private static readonly Vector3 SizeBefore = new(0.62f);

    /// <summary>What shows while the wedding isn't ready, and once it is. One of them.</summary>
    [Setting] public SceneObject _normalState = null!, _completeState = null!;

    /// <summary>For a wedding that has begun already.</summary>
    [Setting] public NextBadge wayBack = null!;

    private TaskSystem? _job;

    /// <summary>See <see cref="SetComplete"/>.</summary>
    private bool _comesLater;

    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    public bool IsComplete => _job is { TaskComplete: true };

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(UpdateTaskSystemSignal, UpdateTask);
    }

    /// <summary>Where the job is complete already, the button simply stands there.</summary>
    public void Init(TaskSystem job)
    {
        (_job, _comesLater) = (job, false);
        wayBack.Next = () => WeddingSigns.OfWayBack(job.WeddingData);
        UpdateTask();
    }

    /// <summary>The job has changed. One that has just become complete waits for its effect.</summary>
    public void UpdateTask() => SetState(_job is { TaskComplete: true, JustCompleteTip: false } && !_comesLater);

    private void SetState(bool complete)
    {
        _normalState.SetActive(!complete);
        _completeState.SetActive(complete);
        handleClick = complete;
        if (complete)
        {
            if (m_OriginalScale != Vector3.One) Resize(Vector3.One);
            PopIn();
            return;
        }
        StopTweenScale();
        Resize(SizeBefore);
        // A finger may press it, and it stays as calm as it was.
        TweenScaleEnable = false;
    }

    /// <summary>The job has just become complete.</summary>
    public void ShowEffect()
    {
        if (!TakeNote()) return;
        Hide();
        SetState(true);
        PlayWithEffect();
    }

    /// <summary>The same without the effect: the way opens with the next <see cref="Init"/>.</summary>
    public void SetComplete() => _comesLater |= TakeNote();

    private bool TakeNote()
    {
        if (_job is not { TaskComplete: true, JustCompleteTip: true } job) return false;
        job.JustCompleteTip = false;
        LumoRoot.GetInstance<TaskRecordModel>().SaveCurTask();
        FirstWedding.WeddingOffered();
        return true;
    }

    protected override void OnClick()
    {
        if (!IsComplete) return;
        base.OnClick();
        FirstWedding.WeddingEntered();
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
    }
}
