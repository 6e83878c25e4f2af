using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>
/// The way through the first wedding, in the order of play. Scenes and panels only tell what has happened, at later weddings too; what the
/// hand shows next, how far the player is, and what the play record notes is decided here. What is said beside the hand stands in
/// <see cref="GuideTip"/>, and a <see cref="GuideSpot"/> marks the place.
/// </summary>
public sealed class FirstWedding : GameView
{
    /// <summary>Until a meeting has settled, and until the wedding's button has been admired.</summary>
    private const double TasksDelay = 0.5, WeddingDelay = 1.5;

    private Tween? _waiting;

    [Inject] public GameRoleStateModel Player { get; set; } = null!;
    [Inject] public FTUEGuideSignal GuideSignal { get; set; } = null!;
    [Inject] public LumoSceneLoadingStartSignal LoadingStartSignal { get; set; } = null!;

    private bool IsOver => Player.IsFtueFinished;

    /// <summary>Whoever has gone on already isn't shown the way any more.</summary>
    protected override void AddListeners() => Listen(LoadingStartSignal, _ => _waiting?.Cancel());

    /// <summary>The player does something else, or what the hand points at leaves.</summary>
    public void TakeHandAway()
    {
        _waiting?.Cancel();
        Point(FtueSubStep.Non);
    }

    // The office

    /// <summary>Whoever comes back in the middle is led to the couples again.</summary>
    public void OfficeEntered()
    {
        if (IsOver || Player.FtueCurStep is FtueStep.Non or FtueStep.Ftue_DU or FtueStep.Ftue_Wedding or FtueStep.Ftue_LeaderBoard) return;
        Point(FtueSubStep.FtueSub_office_calender);
        if (Player.FtueCurStep == FtueStep.Ftue_ResultPanel) Point(FtueSubStep.FtueSub_office_rank);
    }

    public void DeskShown()
    {
        if (!IsOver) Point(FtueSubStep.FtueSub_office_calender);
    }

    public void CouplesCalled()
    {
        TakeHandAway();
        End(FtueDDNAExtensions.Office_missions);
    }

    public void CouplesShown() => Point(FtueSubStep.FtueSub_office_meet);

    public void CoupleChosen() => End(FtueDDNAExtensions.Mission1);

    public void CoupleSeated() => Begin(FtueDDNAExtensions.Mission1_task1);

    public void MeetingShown(bool isWeddingNext)
    {
        if (IsOver) return;
        // At once: whoever presses the button before the hand comes is guided through the wedding all the same.
        if (isWeddingNext) Player.FtueCurStep = FtueStep.Ftue_Wedding;
        _waiting = isWeddingNext
            ? Tweens.Call(WeddingDelay, () => Point(FtueSubStep.FtueSub_office_Dance), this)
            : Tweens.Call(TasksDelay, () => Point(FtueSubStep.FtueSub_office_task1), this);
    }

    public void TaskStarted()
    {
        TakeHandAway();
        End(FtueDDNAExtensions.Mission1_task1);
    }

    // Getting dressed: something for her, over to him, something for him, and on

    public void DressingBegun() => Begin(FtueDDNAExtensions.Mission1_dressup);

    public void ClothesShown()
    {
        if (!IsOver && !Player.IsDuItemHaveTracked) Point(FtueSubStep.FtueSub_dressup_item);
    }

    public void HisClothesShown()
    {
        if (!IsOver && Player is { IsDuGenderTracked: true, IsBoyItemTracked: false }) Point(FtueSubStep.FtueSub_dressup_item_boy);
    }

    /// <param name="isWishOpen">The way on is still closed: the hand doesn't point there.</param>
    public void ClothesTried(RoleGender gender, string category, bool isWishOpen)
    {
        if (IsOver) return;
        if (Player is { IsDuItemHaveTracked: true, IsDuGenderTracked: true })
        {
            TakeHandAway();
            if (!isWishOpen) Point(FtueSubStep.FtueSub_dressup_vbutton);
        }
        else
        {
            Player.IsDuItemHaveTracked = true;
            // The camera is near for these.
            if (category is not ("earrings" or "necklaces" or "shoes")) Point(FtueSubStep.FtueSub_dressup_boy);
        }
        if (gender == RoleGender.Male) Player.IsBoyItemTracked = true;
        Player.PublicSave();
    }

    public void OtherOneDresses(RoleGender gender)
    {
        if (!Player.IsDuGenderTracked)
        {
            Player.IsDuGenderTracked = true;
            Player.PublicSave();
        }
        if (gender == RoleGender.Male) End(FtueDDNAExtensions.Mission1_dressup_boy);
    }

    public void DressingFinished()
    {
        KeepStage(FtueStep.Ftue_DU);
        TakeHandAway();
        End(FtueDDNAExtensions.Mission1_dressup);
    }

    public void DressingLeft()
    {
        if (Player.IsDuItemHaveTracked) KeepStage(FtueStep.Ftue_DU);
    }

    // Make-up and the thank-you card, which the first couple needn't wish for

    /// <summary>Who has never changed to the other one is shown how, at whatever wedding that is.</summary>
    public void FaceFinished(RoleGender gender)
    {
        if (!Player.IsMuGenderTracked) Point(gender == RoleGender.Female ? FtueSubStep.FtueSub_makeup_boyLabel : FtueSubStep.FtueSub_makeup_girlLabel);
    }

    public void OtherOneIsMadeUp()
    {
        TakeHandAway();
        Player.IsMuGenderTracked = true;
        Player.PublicSave();
    }

    public void CardsShown()
    {
        if (Player.FtueCurStep == FtueStep.Ftue_ThankUCard) Point(FtueSubStep.FtueSub_card_item);
    }

    public void CardChosen()
    {
        TakeHandAway();
        Point(FtueSubStep.FtueSub_card_vbutton);
    }

    public void CardsLeft(bool isOk)
    {
        if (IsOver) return;
        TakeHandAway();
        if (!isOk) return;
        if (Player.FtueCurStep == FtueStep.Ftue_MU) Player.FtueCurStep = FtueStep.Ftue_ThankUCard;
        Player.PublicSave();
    }

    // The wedding

    public void WeddingOffered() => Begin(FtueDDNAExtensions.Mission1_wedding_enter);

    public void WeddingEntered() => End(FtueDDNAExtensions.Mission1_wedding_enter);

    /// <param name="answer">Where the hand will point.</param>
    public void DanceQuestionAsked(FtueSubStep answer) => Begin(GuideTip.All[answer].Step!);

    /// <summary>It stands still.</summary>
    public void DanceQuestionShown(FtueSubStep answer)
    {
        if (!IsOver && Player.FtueCurStep == FtueStep.Ftue_Wedding) Point(answer);
    }

    public void DanceQuestionAnswered(FtueSubStep answer) => End(GuideTip.All[answer].Step!);

    public void MovesShown() => Begin(FtueDDNAExtensions.Mission1_wedding_move_selection);

    public void MovesComplete() => Point(FtueSubStep.FtueSub_dance_gobutton);

    public void DanceBegun() => End(FtueDDNAExtensions.Mission1_wedding_move_selection);

    public void PhotographsShown() => Begin(FtueDDNAExtensions.Mission1_wedding_photo);

    public void PhotographsPlaced() => End(FtueDDNAExtensions.Mission1_wedding_photo);

    // Back in the office

    public void ResultShown() => Begin(FtueDDNAExtensions.Mission1_complete);

    public void ResultClosed() => End(FtueDDNAExtensions.Mission1_complete);

    public void RankingShown()
    {
        if (!IsOver && Player.FtueCurStep == FtueStep.Ftue_Wedding) KeepStage(FtueStep.Ftue_LeaderBoard);
    }

    public void SecondDayShown() => Begin(FtueDDNAExtensions.Day1_complete);

    public void SecondDaySeen() => End(FtueDDNAExtensions.Day1_complete);

    private void Point(FtueSubStep point) => GuideSignal.Dispatch(point);

    private static void Begin(string step) => FtueDDNAExtensions.TutorialStepStart(step);

    private static void End(string step) => FtueDDNAExtensions.TutorialStepComplete(step);

    private void KeepStage(FtueStep stage)
    {
        Player.FtueCurStep = stage;
        Player.PublicSave();
    }
}
