using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Shell;

/// <summary>The cover page: one big button leads to the office, on the first start through the intro.</summary>
public sealed class GameCoverSceneManage : GameGenericSceneBase
{
    /// <summary>The garden path lies a little above the lawn.</summary>
    private const float PathHeight = 0.03f;

    /// <summary>Of a player whom nobody has asked.</summary>
    private const int DefaultAge = 13;

    [Setting] public GameUIScaleButton _btnStart = null!;

    /// <summary>Replays the intro, once it was seen.</summary>
    [Setting] public SceneObject _introBtn = null!;

    [Setting] public SceneObject bridePlace = null!;
    [Setting] public SceneObject groomPlace = null!;

    [Inject] public RequestOpenSettingsSignal openSettingsSignal { get; set; } = null!;
    [Inject] public LumoGcGpgsService GcGpgsService { get; set; } = null!;
    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!GcGpgsService.AgeGateAgeSelected) GcGpgsService.SetAgeGateAge(DefaultAge);
        _btnStart.Hide();
        _introBtn.SetActive(roleStateModel.IsIntroFinished);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        ShowCouple();
        StartRoutine(StartButtonAnim());
    }

    /// <summary>Who comes first today, dressed for their wedding.</summary>
    private void ShowCouple()
    {
        if ((TaskRecordModel.NextJob ?? TaskRecordModel.CurTaskSystems.LastOrDefault()) is not { } job) return;
        CoupleControl.GetOrCreateCouple(job, useBasicDress: false);
        Place(CoupleControl.Girl, bridePlace, "player01@common_standby");
        Place(CoupleControl.Boy, groomPlace, "player02@common_standby");
    }

    private static void Place(LumoRoleEntity? person, SceneObject place, string clip)
    {
        if (person is null) return;
        person.Transform.SetParent(place.Transform, ReparentMode.ResetLocalValues);
        person.Shadow?.EnableFollowFreezeY(PathHeight);
        person.Animation.SceneAnimData = new QVSceneAnimationData(AnimationConfig.Get(clip));
        person.Animation.SwitchAnimation();
    }

    private IEnumerator StartButtonAnim()
    {
        yield return new WaitSeconds(0.2);
        LumoAudio.PlaySound(LumoAudioID.Button_Click_04);
        _btnStart.PopIn();
    }

    protected override void OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
    {
        if (pButtonName == "Settings") openSettingsSignal.Dispatch();
        else if (pButtonName == "Intro") LumoMainController.EnterScene(LumoSceneID.Intro);
        else if (pButtonName == "StartGame")
        {
            var isSeen = roleStateModel.IsIntroFinished;
            LumoGlobalData.IsGamePlayStarted |= isSeen;
            LumoMainController.EnterScene(isSeen ? LumoSceneID.Map : LumoSceneID.Intro);
        }
    }
}
