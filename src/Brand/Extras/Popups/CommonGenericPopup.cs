using Engine;

namespace Lumora.App;

/// <summary>A pop-up whose back key also counts as a click on its own back button.</summary>
public class CommonGenericPopup : LumoGenericPopupBase
{
    [Setting] public LumoUINormalButton backButton = null!;

    protected override bool OnBackButtonPress()
    {
        var isHeard = LumoMainController.Instance.TouchEnable;
        base.OnBackButtonPress();
        if (isHeard) uiButtonClickSignal.Dispatch(backButton);
        return true;
    }
}
