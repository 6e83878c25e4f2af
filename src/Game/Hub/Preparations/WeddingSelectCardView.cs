using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>Chooses the thank-you card from a shelf; cards that the player hasn't seen yet are presented first.</summary>
public sealed class WeddingSelectCardView : WeddingSelectView
{
    private const float UnitsPerSecond = 1800;

    [Setting] public ScrollView scroll = null!;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;
    [Inject] public FTUEGuideSignal FtueGuideSignal { get; set; } = null!;

    private List<WeddingCardItem> _fresh = [];

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _fresh = items.ConvertAll(static i => (WeddingCardItem)i).FindAll(c => !SaveModule.AchievementData.buttonLevelData.Contains(c.Key));
        foreach (var card in _fresh) card.dayLabel.SetActive(true);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (RoleStateModel.FtueCurStep == FtueStep.Ftue_ThankUCard) FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_card_item);
        if (_fresh.Count > 0) StartRoutine(PresentFresh());
    }

    /// <summary>Runs along the shelf to the last new card, then all of them open at once.</summary>
    private IEnumerator PresentFresh()
    {
        using var presentation = LumoMainController.BlockTouch();
        var hidden = scroll.Content!.Rect!.Size.X - scroll.Window!.Rect!.Size.X;
        var way = Math.Clamp(_fresh[^1].Object.Rect!.AnchoredPosition.X - scroll.Window.Rect.Size.X / 2, 0, hidden);
        var seconds = way / UnitsPerSecond;
        Tweens.Value(0, way / hidden, seconds, x => scroll.Position = new Vector2(x, 1), this).With(Ease.InOutSine);
        yield return new WaitSeconds(seconds + 0.1);
        foreach (var card in _fresh)
        {
            card.dayLabel.SetActive(false);
            LumoLoad.Instantiate(StickerBurst.TemplatePath, card.Object, TransStayOption.Local);
            SaveModule.AchievementData.buttonLevelData.AddItem(card.Key);
        }
        LumoAudio.PlaySound(LumoAudioID.Button_Click_07);
        SaveModule.SaveState();
    }

    protected override void OnChosen()
    {
        FtueGuideSignal.Dispatch(FtueSubStep.Non);
        FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_card_vbutton);
    }

    protected override void OnHide(bool isOk)
    {
        base.OnHide(isOk);
        if (RoleStateModel.IsFtueFinished) return;
        FtueGuideSignal.Dispatch(FtueSubStep.Non);
        if (!isOk) return;
        if (RoleStateModel.FtueCurStep == FtueStep.Ftue_MU) RoleStateModel.FtueCurStep = FtueStep.Ftue_ThankUCard;
        RoleStateModel.PublicSave();
    }
}
