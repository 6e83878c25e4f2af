using Engine;

namespace Lumora.App;

/// <summary>An alert of the game with one button or two. The back key presses the default one.</summary>
public sealed class PermissionPopupControl : LumoGenericPopupBase
{
    public const string One = "ShowAlertViewOne", Two = "ShowAlertViewTwo";

    [Setting] public LumoUINormalButton defaultButton = null!;

    /// <summary>Its first button has closed it.</summary>
    public bool IsFirst { get; private set; }

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not (One or Two)) return false;
        IsFirst = buttonName == One;
        CloseBtnClick();
        return true;
    }

    protected override bool OnBackButtonPress()
    {
        if (!LumoMainController.Instance.TouchEnable) return true;
        uiButtonClickSignal.Dispatch(defaultButton);
        return base.OnBackButtonPress();
    }
}
