using Engine;

namespace Lumora.App;

/// <summary>Switches all sound off and on, and shows which it is. Nobody hears of its click.</summary>
public class LumoScoundButton : LumoUINormalButton
{
    /// <summary>On this object, when none is given.</summary>
    [Setting] public Image? m_IconImage;

    [Setting] public Sprite? OnSprite;
    [Setting] public Sprite? OffSprite;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_IconImage ??= Get<Image>();
        UpdateSprite();
    }

    public void UpdateSprite()
    {
        if (!Alive(m_IconImage)) return;
        m_IconImage.Sprite = LumoAudio.IsOn ? OnSprite : OffSprite;
        m_IconImage.SetNativeSize();
    }

    protected override void OnClick()
    {
        LumoAudio.SetIsOn(!LumoAudio.IsOn);
        UpdateSprite();
    }
}
