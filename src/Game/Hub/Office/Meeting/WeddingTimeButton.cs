using Engine;
using Game.Shell;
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
        if (job is { TaskComplete: true, JustCompleteTip: false }) PlayWithEffect();
        else Hide();
    }

    /// <summary>The job has just become complete.</summary>
    public void ShowEffect()
    {
        if (_job is not { TaskComplete: true } job) return;
        if (job.JustCompleteTip) LumoAudio.PlaySound("sound_effect/success_1");
        job.JustCompleteTip = false;
        PlayWithEffect();
    }

    protected override void OnClick()
    {
        base.OnClick();
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
    }
}
