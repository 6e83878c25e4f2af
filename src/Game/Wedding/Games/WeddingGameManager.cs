using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// Base of the games that are played beside a wedding after its dance. The wedding prepares the card, hides itself and calls
/// <see cref="OnGameStart"/>. A game takes its photographs with <see cref="PlayShoot"/> and ends with <see cref="EditCard"/>: only the editor's
/// OK finishes the wedding.
/// </summary>
public abstract partial class WeddingGameManager : GameGenericSceneBase
{
    private const float MusicVolume = 0.7f, MusicFadeSeconds = 1.8f;

    [Setting] public WGCardMakerControl m_CardMakerControl = null!;

    /// <summary>Where it is played.</summary>
    [Setting] public SceneObject room = null!;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;

    /// <summary>The wedding's own: games read it only.</summary>
    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;

    private string m_BgMusic = "";
    private RoutineHandle? _shot;

    protected override void AddListeners() => Listen(WeddingSignals.WiddingLoadingFinishSingal, OnGameStart);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_CardMakerControl.SetCardEdit(m_SceneData.cardEditManager!);
    }

    /// <summary>The player sees this scene alone. The wedding has just hidden its friends: who plays along is to be shown again.</summary>
    protected virtual void OnGameStart() => PlaySceneBgMusic();

    /// <summary>Chosen once, and softer than elsewhere.</summary>
    protected override void PlaySceneBgMusic()
    {
        if (m_BgMusic.Length == 0) m_BgMusic = GameAudioData.GetSceneBgMusicID(m_SceneID);
        LumoAudio.PlayBgMusic(m_BgMusic);
        Living(GameSoundControl.Instance)?.PlayDown(0, MusicVolume, MusicFadeSeconds);
    }

    /// <summary>The camera goes softly to another of the room's views.</summary>
    protected void Look(string view)
    {
        foreach (var camera in room.GetAllInChildren<VirtualCamera>(includeInactive: true)) camera.Object.SetActive(camera.Object.Name == $"camera {view}");
    }

    /// <summary>Whether a photograph that is due is worth taking now; it waits until then.</summary>
    protected virtual bool IsMomentGood => true;

    /// <summary>Takes a photograph after so many seconds of game time.</summary>
    protected void PlayShoot(double seconds) => _shot = StartRoutine(TakeShoot(seconds));

    private IEnumerator TakeShoot(double seconds)
    {
        yield return new WaitSeconds(seconds);
        while (!IsMomentGood) yield return null;
        yield return m_CardMakerControl.Play();
    }

    /// <summary>A routine that waits for the photograph and lets the player put it on the card.</summary>
    protected IEnumerator EditCard()
    {
        if (_shot is { IsEnded: false }) yield return _shot;
        if (m_InBack) yield break;
        var editor = m_CardMakerControl.CardManager;
        pause.SetActive(false);
        editor.SetGameState();
        m_CardMakerControl.ShowEditManager();
        editor.OnOKAction = SaveAndBack;
    }

    /// <summary>Keeps the card as it is and finishes the wedding, once. Nothing can be touched from here on.</summary>
    protected void SaveAndBack()
    {
        if (m_InBack) return;
        m_InBack = true;
        BlockTouch();
        m_SceneData.cardItem!.SaveInto(SaveModule.WeddingResultData!);
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
    }
}
