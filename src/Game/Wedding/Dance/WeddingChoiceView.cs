using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// Base of the questions before a dance: big cards grow in over the backdrop, and shrink away with the answer. Only the first decision
/// counts, and whoever leaves for the office decides nothing.
/// </summary>
public abstract class WeddingChoiceView : GameBackView
{
    private const double ScaleSeconds = 0.5;

    private bool m_InHide;

    [Setting] public SceneObject m_ScaleParent = null!;

    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal ButtonClickSignal { get; set; } = null!;
    [Inject] public LumoDressStateModel buttonStateModel { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(ButtonClickSignal, OnAnyClick);
    }

    private void OnAnyClick(LumoUINormalButton button)
    {
        if (m_InHide || !button.UseButtonID) return;
        if (button.ButtonID == LumoUIButtonID.Wedding_Popup_Close) LeaveForOffice();
        else if (button.ButtonID == LumoUIButtonID.Wedding_Popup_Back) OnBackClick();
        else return;
        UnheardClicks.Take(button);
    }

    /// <summary>The button that goes one step back, where there is one.</summary>
    protected virtual void OnBackClick() { }

    protected void LeaveForOffice()
    {
        Hide(null);
        LumoMainController.EnterScene(LumoSceneID.Map);
    }

    /// <param name="sound">Heard while it grows.</param>
    /// <param name="answer">What the hand shows: at once in the first wedding, later to who hesitates.</param>
    /// <param name="shown">Once it has its full size.</param>
    protected void Show(string sound, FtueSubStep answer, Action shown)
    {
        LumoAudio.PlaySound(sound);
        FirstWedding.DanceQuestionAsked(answer);
        Object.Add<NextStepGuide>(g => g.Next = () => GuideSpot.Find(answer)?.Object);
        m_ScaleParent.Transform.LocalScale = Vector3.Zero;
        ScaleTo(Vector3.One, () =>
        {
            FirstWedding.DanceQuestionShown(answer);
            shown();
        });
    }

    /// <param name="report">Tells the scene of the decision, after everything of this view is gone; none for no decision.</param>
    protected void Hide(Action? report)
    {
        if (m_InHide) return;
        m_InHide = true;
        FirstWedding.TakeHandAway();
        LumoMainController.BlockTouch(this);
        ScaleTo(Vector3.Zero, () =>
        {
            SceneObject.Destroy(Object);
            report?.Invoke();
        });
    }

    private void ScaleTo(Vector3 scale, Action done)
    {
        Tweens.Cancel(m_ScaleParent);
        Tweens.Scale(m_ScaleParent, scale, ScaleSeconds).With(Ease.InOutSine).IgnoringTimeScale().OnComplete(done);
    }
}
