using System.Collections;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Shell;

/// <summary>The cover page: one big button leads to the office, on the first start through the intro.</summary>
public sealed class GameCoverSceneManage : GameGenericSceneBase
{
    [Setting] public GameUIScaleButton _btnStart = null!;

    /// <summary>Replays the intro, once it was seen.</summary>
    [Setting] public SceneObject _introBtn = null!;

    [Inject] public RequestOpenSettingsSignal openSettingsSignal { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _btnStart.Hide();
        _introBtn.SetActive(roleStateModel.IsIntroFinished);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        StartRoutine(StartButtonAnim());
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
            var isSeen = roleStateModel.IsIntroFinished || !SceneHost.Exists(nameof(LumoSceneID.Intro));
            LumoGlobalData.IsGamePlayStarted |= isSeen;
            LumoMainController.EnterScene(isSeen ? LumoSceneID.Map : LumoSceneID.Intro);
        }
    }
}
