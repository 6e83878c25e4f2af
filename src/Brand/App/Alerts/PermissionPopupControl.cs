using Engine;

namespace Lumora.App;

/// <summary>An alert of the game with one button or two. The back key presses the default one.</summary>
public sealed class PermissionPopupControl : LumoGenericPopupBase
{
    public const string One = "ShowAlertViewOne", Two = "ShowAlertViewTwo";

    [Setting] public LumoUINormalButton defaultButton = null!;

    /// <summary>The button that has closed it. Further presses, while it shrinks, change nothing.</summary>
    private string? _pressed;

    /// <summary>Its first button has closed it.</summary>
    public bool IsFirst => _pressed == One;

    protected override void ShowPopup()
    {
        _pressed = null;
        base.ShowPopup();
    }

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not (One or Two)) return false;
        _pressed ??= buttonName;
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
