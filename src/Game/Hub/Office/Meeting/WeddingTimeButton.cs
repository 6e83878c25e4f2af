using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>Leads to the wedding, once every task that counts is finished.</summary>
public sealed class WeddingTimeButton : GameUIScaleButton
{
    private TaskSystem? _job;

    /// <summary>Where the job is complete already, the button simply stands there.</summary>
    public void Init(TaskSystem job)
    {
        _job = job;
        if (job is { TaskComplete: true, JustCompleteTip: false }) PopIn();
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
        base.OnClick();
        FtueDDNAExtensions.TutorialStepComplete(FtueDDNAExtensions.Mission1_wedding_enter);
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
    }
}
