/*
 * Builds the rating popup from code and turns its buttons into answers for the rating service.
 * Register puts the recipe under TemplatePath and names the buttons with the same constants that
 * the click handler compares. The tick is only kept here until the popup closes, and goes to the
 * service with that answer.
 */
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Platform;

namespace Game.Stage;

/// <summary>Asks for a rating: now, later, or never again.</summary>
public sealed class GameRateUsPopup : LumoGenericPopupBase
{
    public const string TemplatePath = "GameRateUsPopup";

    private const string RateNow = "RateNow", Later = "Later", AskMe = "AskMe";

    /// <summary>The tick of "never again".</summary>
    [Setting] public SceneObject m_AskTrue { get; set; } = null!;

    [Setting] public bool mAskStatus { get; set; }

    [Inject] public IRateUsService rateUsService { get; set; } = null!;

    public bool askStatus
    {
        get => mAskStatus;
        set
        {
            mAskStatus = value;
            m_AskTrue.SetActive(value);
        }
    }

    public static void Register() => Recipes.Register(TemplatePath, static () => Ui.Popup<GameRateUsPopup>(TemplatePath, 620, 420, "", static (popup, panel) =>
    {
        Ui.Picture(panel, "ask/stars", 0, 60, 300, 200);
        Ui.Round(panel, RateNow, "round-mint", "star", 90, -110, 130);
        Ui.Round(panel, Later, "round-sky", "close", -90, -110, 130);
        var never = Ui.Round(panel, AskMe, "round-lilac", "sound-off", 240, -130, 80).Object;
        popup.m_AskTrue = Ui.DoneMark(never, 26, 26, 40);
    }));

    public override void OnFirstFrame()
    {
        // Assigning the value to itself runs the setter, so that the tick's visibility matches
        // mAskStatus from the start.
        askStatus = mAskStatus;
        base.OnFirstFrame();
    }

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        // Rating passes neverShow as true whatever the tick says; AskMe only flips the tick and
        // leaves the popup open. Another name changes nothing and gives false.
        if (buttonName == Later) CloseBtnClick();
        else if (buttonName == RateNow) rateUsService.DialogResultEvent(RateUsDialogResult.Rate, neverShow: true, userAction: false);
        else if (buttonName == AskMe) askStatus = !askStatus;
        else return false;
        return true;
    }

    public override void CloseBtnClick()
    {
        rateUsService.DialogResultEvent(RateUsDialogResult.Close, askStatus, userAction: false);
        base.CloseBtnClick();
    }
}
