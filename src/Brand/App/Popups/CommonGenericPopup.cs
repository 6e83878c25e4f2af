using Engine;

namespace Lumora.App;

/// <summary>A pop-up with a back button, for which the back key stands too: whoever listens hears that button.</summary>
public class CommonGenericPopup : LumoGenericPopupBase
{
    [Setting] public LumoUINormalButton backButton = null!;

    protected override bool OnBackButtonPress()
    {
        if (!LumoMainController.Instance.TouchEnable) return true;
        CloseBtnClick();
        uiButtonClickSignal.Dispatch(backButton);
        return true;
    }
}
