using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Shows a pose; whoever touches it gets that photograph.</summary>
public sealed class WGPhotoItemButton : LumoUIDataButton<WGPhotoItemButton, WGPhotoItemData>
{
    /// <summary>Lies over the button while a finger is on it, and from the choice on.</summary>
    [Setting] public SceneObject m_SelectedObj = null!;

    /// <summary>Of a pose that has been photographed.</summary>
    [Setting] public Material m_GreyMat = null!;

    public void SetSelect(bool select) => m_SelectedObj.SetActive(select);

    protected override void OnButtonPress(bool press)
    {
        base.OnButtonPress(press);
        SetSelect(press && IsTouchEnabled);
    }

    public void SetDisable()
    {
        (Enabled, handleClick) = (false, false);
        MainImage?.Material = m_GreyMat;
    }

    /// <summary>Nobody but the game hears of it.</summary>
    protected override void OnClick() => OnClickAction?.Invoke(this);
}
