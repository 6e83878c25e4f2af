using System.Collections;
using Engine;
using Game.Stage;
using Game.Wedding;
using Lumora.App;

namespace Game.Hub;

/// <summary>
/// The story at the first start: a wedding, a bouquet, an idea, and one year later an office of her own. The designer's clips lead;
/// with each of them everybody else, the camera and the sounds change.
/// </summary>
public sealed class IntroSceneManager : GameGenericSceneBase
{
    private const string First = "01", TitleCard = "pageCover";

    /// <summary>Where the story goes on for whoever doesn't want to wait.</summary>
    private const string AfterPause = "07";

    /// <summary>So many seconds earlier the couple kiss here than on a wedding's stage.</summary>
    private const double LongerVows = 1.5;

    [Setting] public IntroActors actors = null!;
    [Setting] public CameraFollow cameraFollow = null!;
    [Setting] public Ceremony ceremony = null!;
    [Setting] public IntroPictures pictures = null!;
    [Setting] public SceneObject hotel = null!;
    [Setting] public SceneObject office = null!;
    [Setting] public SceneObject building = null!;

    [Inject] public LumoSceneInitFinishSignal initFinishSignal { get; set; } = null!;
    [Inject] public FTUEStorySignal FtueStorySignal { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Host.Platform.KeepAwake(true);
        AtEnd(static () => Host.Platform.KeepAwake(false));
        StartRoutine(InitCharacter());
    }

    private IEnumerator InitCharacter()
    {
        actors.Create();
        yield return EndOfFrame.Wait;
        initFinishSignal.Dispatch(true);
        // The curtain opens on people who move already.
        while (Camera.WindowIsHidden) yield return null;
        yield return IntroScenePlay(First);
    }

    /// <summary>Whoever leaves in the middle takes the story along; nobody speaks on the next page.</summary>
    protected override void OnLoadingStart(LumoSceneID nextSceneID)
    {
        base.OnLoadingStart(nextSceneID);
        StopAllRoutines();
        FtueStorySignal.Dispatch(FtueStoryStep.Non);
    }

    /// <summary>The clips' names without "intro_sc", in their order.</summary>
    public static string GetNextSceneClipName(string suffix) => suffix switch
    {
        First => "02",
        "02" => "0304",
        "0304" => "05",
        "05" => "06",
        "06" => "07",
        "07" => "08",
        "08" => TitleCard,
        _ => "stop",
    };

    private IEnumerator IntroScenePlay(string suffix)
    {
        for (; suffix is not (TitleCard or "stop"); suffix = GetNextSceneClipName(suffix))
        {
            var clip = "intro_sc" + suffix;
            var length = actors.PlayDesigner(clip);
            OnRolePlayAnimation(clip, length);
            yield return new WaitSeconds(length);
        }
        yield return PlayPageCover();
        LumoMainController.EnterScene(LumoSceneID.Map);
        LumoGlobalData.StartGamePlay();
    }

    /// <summary>What else happens while the designer plays a clip.</summary>
    private void OnRolePlayAnimation(string clip, float length)
    {
        switch (clip)
        {
            case "intro_sc01":
                actors.PlayBride(clip);
                actors.PlayGroom(clip);
                actors.PlayMaids(clip);
                ceremony.Play(LongerVows);
                PlaySound(GameAudioId._1kiss_01, 3);
                break;
            case "intro_sc02":
                actors.PresentCouple();
                ceremony.hearts.Clear();
                actors.PlayMaids(clip);
                PlaySound(GameAudioId._2claps_03);
                break;
            case "intro_sc0304":
                actors.HideCouple();
                actors.StepOnLawn();
                actors.PlayBride(clip);
                actors.PlayMaids(clip);
                actors.PlayFlower(clip);
                PlaySound(GameAudioId._3cheering_and_clapps_06);
                PlaySound(GameAudioId._4throw_flowers_08, 2.7);
                PlaySound(GameAudioId._5catch_flowers_09, 3.5);
                PlaySound(GameAudioId._6land_09, 3.7);
                break;
            case "intro_sc05":
                actors.RemoveMaids();
                actors.PlayBride(clip);
                actors.PlayFlower(clip);
                PlaySound(GameAudioId._7hmmm_013);
                break;
            case "intro_sc06":
                actors.PlayBride(clip);
                actors.PlayFlower(clip);
                StartRoutine(PlayPauseGuide());
                break;
            case "intro_sc07":
                actors.PlayFlower(clip);
                StartRoutine(PlayTrasferEffect(length));
                PlaySound(GameAudioId._8steps_016);
                return;
            case "intro_sc08":
                GameSoundControl.Instance?.PlayDown(2);
                PlaySound(GameAudioId._12dreaming_street_ambiance_028);
                actors.HideFlower();
                office.SetActive(true);
                hotel.SetActive(false);
                pictures.EnterDream();
                actors.PlayBride(clip);
                actors.PlayGroom(clip);
                break;
            case "intro_sc09":
                actors.HideCouple();
                PlaySound(GameAudioId._13tada_037, 3.4);
                break;
        }
        cameraFollow.Play(clip);
    }

    private void PlaySound(string name, double delay = 0) => Tweens.Call(delay, () => LumoAudio.PlaySound(name), this);

    /// <summary>She tells her idea; whoever has understood may go on.</summary>
    private IEnumerator PlayPauseGuide()
    {
        yield return new WaitSeconds(1);
        FtueStorySignal.Dispatch(FtueStoryStep.FtueStory_intro1);
        cameraFollow.Stop();
        if (roleStateModel.IsFtueFinished) yield break;
        yield return new WaitSeconds(3);
        yield return AutoGuideCountDown();
    }

    /// <summary>The way on is offered for a moment; the story goes on by itself, too.</summary>
    private IEnumerator AutoGuideCountDown()
    {
        yield return new WaitSeconds(0.5);
        pictures.pauseGuide.SetActive(true);
        HandReach.PointAt(pictures.pauseGuide.GetInChildren<GuidingHand>()!.Object, pictures.pauseGuide);
        yield return new WaitRealSeconds(2);
        HidePauseGuide();
    }

    private void HidePauseGuide() => pictures.pauseGuide.SetActive(false);

    /// <summary>From the garden into her dream.</summary>
    private IEnumerator PlayTrasferEffect(float length)
    {
        FtueStorySignal.Dispatch(FtueStoryStep.Non);
        cameraFollow.Sample("intro_sc06", 0.8f);
        pictures.ShowThought();
        PlaySound(GameAudioId._10bubble_020);
        yield return new WaitSeconds(Math.Max(0, length - 0.5));
        pictures.FadeToWhite();
    }

    /// <summary>One year later.</summary>
    private IEnumerator PlayPageCover()
    {
        yield return pictures.ShowTitle();
        const string clip = "intro_sc09";
        building.SetActive(true);
        office.SetActive(false);
        actors.DressDesignerForWork();
        var length = actors.PlayDesigner(clip);
        OnRolePlayAnimation(clip, length);
        yield return pictures.HideTitle();
        yield return new WaitSeconds(Math.Max(0, length - IntroPictures.TitleSeconds));
    }

    protected override bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
    {
        if (pButtonName != "introContinue") return false;
        HidePauseGuide();
        StopAllRoutines();
        StartRoutine(IntroScenePlay(AfterPause));
        return true;
    }
}
