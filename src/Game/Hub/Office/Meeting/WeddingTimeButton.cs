using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>Leads to the wedding, once every task that counts is finished.</summary>
public sealed class WeddingTimeButton : GameUIScaleButton
{
    private TaskSystem? _job;

    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;

    public bool IsComplete => _job is { TaskComplete: true };

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(UpdateTaskSystemSignal, UpdateTask);
    }

    /// <summary>Where the job is complete already, the button simply stands there.</summary>
    public void Init(TaskSystem job)
    {
        _job = job;
        UpdateTask();
    }

    /// <summary>The job has changed. One that has just become complete waits for its effect.</summary>
    public void UpdateTask()
    {
        if (_job is { TaskComplete: true, JustCompleteTip: false }) PopIn();
        else Hide();
    }

    /// <summary>The job has just become complete.</summary>
    public void ShowEffect()
    {
        if (_job is not { TaskComplete: true, JustCompleteTip: true } job) return;
        job.JustCompleteTip = false;
        LumoRoot.GetInstance<TaskRecordModel>().SaveCurTask();
        FtueDDNAExtensions.TutorialStepStart(FtueDDNAExtensions.Mission1_wedding_enter);
        PlayWithEffect();
    }

    protected override void OnClick()
    {
        if (!IsComplete) return;
        base.OnClick();
        FtueDDNAExtensions.TutorialStepComplete(FtueDDNAExtensions.Mission1_wedding_enter);
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
    }
}
