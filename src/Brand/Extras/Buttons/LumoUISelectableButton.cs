using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>A button that shows whether it is selected, with an object and a press picture of that state's own.</summary>
public class LumoUISelectableButton : LumoUINormalButton
{
    private Sprite? _selectSprite;

    /// <summary>The state that it begins with; later <see cref="SetIsSelected"/> changes it.</summary>
    [Setting] public bool m_IsSelected;

    /// <summary>The selected look stands in the main picture's place, not on it.</summary>
    [Setting] public bool m_HideMainOnSelected = true;

    /// <summary>Seen while it is selected.</summary>
    [Setting] public SceneObject? m_SelectGo;

    /// <summary>Changes its sprite under the finger while the button is selected; the first picture of <see cref="m_SelectGo"/> when none is given.</summary>
    [Setting] public Image? m_SelectImage;

    /// <summary>Shown under the finger while it is selected.</summary>
    [Setting] public LumoOptionalSpriteProperty selectPressSprite = new();

    public bool IsSelected => m_IsSelected;

    protected override void OnRegister()
    {
        base.OnRegister();
        m_SelectImage ??= m_SelectGo?.GetInChildren<Image>(includeInactive: true);
        SetIsSelected(m_IsSelected);
    }

    public void SetIsSelected(bool value)
    {
        m_IsSelected = value;
        m_SelectGo?.SetActive(value);
        if (!m_HideMainOnSelected || MainImage is not { } main) return;
        if (main.Object == Object) main.Enabled = !value;
        else main.Object.SetActive(!value);
        // The finger must find it where the main picture was.
        if (value && m_SelectImage is not null) m_SelectImage.CatchesTouches = true;
    }

    protected override void SwitchSpriteOnPress(bool press)
    {
        if (!press)
        {
            // Whichever was pressed: it may have been selected, or the opposite, under the finger.
            base.SwitchSpriteOnPress(false);
            if (_selectSprite is not null && Alive(m_SelectImage)) m_SelectImage.Sprite = _selectSprite;
            _selectSprite = null;
        }
        else if (!m_IsSelected) base.SwitchSpriteOnPress(true);
        else if (_selectSprite is null && selectPressSprite.Value is { } pressed && Alive(m_SelectImage))
            (_selectSprite, m_SelectImage.Sprite) = (m_SelectImage.Sprite, pressed);
    }
}
