using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Shows the last wedding's result in the office, and hands its score in once the player has seen it.</summary>
public sealed class WeddingResultManager : GameView
{
    private const double TurnSeconds = 0.6;
    private static readonly Vector3 TurnedAway = new(0, 90, 12);

    [Setting] public SceneObject m_PopupRoot = null!;

    /// <summary>Over the office until everything flies into its album.</summary>
    [Setting] public Image m_Shade = null!;

    [Inject] public FirstWedding FirstWedding { get; set; } = null!;

    /// <summary>The office's album, where everything goes in the end.</summary>
    public SceneObject? m_End { get; set; }

    private WeddingResultData _result = null!;
    private WeddingResultControl _control = null!;
    private CardMakerShowControl _card = null!;

    /// <summary>Everything is about to fly into the album.</summary>
    public event Action? OnFlight;

    /// <summary>Everything is over, the score is stored.</summary>
    public event Action? OnFinish;

    public static WeddingResultManager Create(WeddingResultData resultData, SceneObject parent)
    {
        var manager = LumoLoad.Instantiate<WeddingResultManager>("wedding_result_manager", parent, TransStayOption.Local)!;
        manager.Init(resultData);
        return manager;
    }

    /// <summary>Before <see cref="LoadCard"/>.</summary>
    public void Init(WeddingResultData resultData) => _result = resultData;

    /// <summary>Prepares everything while the office still loads. The card is in the album from then on.</summary>
    public IEnumerator LoadCard()
    {
        _card = CardMakerShowControl.Create(m_PopupRoot);
        _card.SetResultData(_result);
        _card.SetCloseAction(() => StartRoutine(MoveAlbum()));
        yield return _card.LoadCard();
        _card.Object.SetActive(false);
        _control = WeddingResultControl.Create(m_PopupRoot);
        _control.SetRoleTexture(_result);
        _control.OnFinish += () => StartRoutine(_card.HasCard ? PlayCard() : MoveAlbum());
        yield return EndOfFrame.Wait;
        _control.m_ScaleParent.Transform.LocalScale = Vector3.Zero;
        _card.Transform.LocalEuler = TurnedAway;
    }

    public IEnumerator PlayResult()
    {
        FirstWedding.ResultShown();
        yield return _control.ShowPopup();
        yield return _control.Play();
    }

    /// <summary>The result turns over, and the thank-you card is on its other side.</summary>
    private IEnumerator PlayCard()
    {
        using (LumoMainController.BlockTouch(this))
        {
            Tweens.RotateLocal(_control.Object, -TurnedAway, TurnSeconds).With(Ease.InSine);
            yield return new WaitSeconds(TurnSeconds);
            SceneObject.Destroy(_control.Object);
            _card.Object.SetActive(true);
            Tweens.RotateLocal(_card.Object, Vector3.Zero, TurnSeconds).With(Ease.OutSine);
            yield return new WaitSeconds(TurnSeconds);
        }
        yield return _card.Play();
        _card.SetCloseEnable(true);
    }

    /// <summary>Everything flies into the album, and the score counts.</summary>
    private IEnumerator MoveAlbum()
    {
        LumoAudio.PlaySound(GameAudioId.mission_complete_popup_out_122);
        OnFlight?.Invoke();
        if (m_End is not null) Tweens.Move(m_PopupRoot, m_End.Transform.Position, 0.5).With(Ease.InSine);
        Tweens.Scale(m_PopupRoot, Vector3.Zero, 0.5).With(Ease.InSine);
        Tweens.Fade(m_Shade, 0, 0.4);
        using (LumoMainController.BlockTouch()) yield return new WaitSeconds(0.6);
        // A score that can't be stored is handed in by the next start; until then nothing unseen may lie over the office.
        Guard.Call(_control, static c => c.CalculateResult());
        QVDebug.Log("result finish");
        OnFinish?.Invoke();
        SceneObject.Destroy(Object);
        Resources.ReleaseUnused();
    }
}
