using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Shell;

/// <summary>Asks who presses the back key on the cover page: on with the game, or good night. The same key once more goes on.</summary>
public sealed class LeaveGamePopup : LumoGenericPopupBase
{
    public const string TemplatePath = "LeaveGame";

    private const string Leave = "LeaveGame", Stay = "StayInGame";

    internal static void Register() => Recipes.Register(TemplatePath, static () =>
        Ui.Popup<LeaveGamePopup>(TemplatePath, 620, 400, "txt_quit", static (_, panel) =>
        {
            Ui.Caption(panel, "txt_quit_info", 0, 96, 500, 44, 28);
            Ui.Round(panel, Leave, "round-lilac", "moon", -130, -50, 130);
            Ui.Round(panel, Stay, "round-start", "play", 110, -50, 190);
        }, isClosable: false));

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not (Leave or Stay)) return false;
        if (buttonName == Leave) backButtonService.DefaultBackButtonAction();
        else CloseBtnClick();
        return true;
    }
}
