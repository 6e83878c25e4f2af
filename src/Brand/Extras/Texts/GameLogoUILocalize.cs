using Engine;

namespace Lumora.App;

/// <summary>Shows the Chinese or the English logo, by the device's language, whatever the player chose.</summary>
public sealed class GameLogoUILocalize : Component
{
    private LumoLanguage mLanguage;

    [Setting] public Image m_Image = null!;
    [Setting] public Sprite? m_English, m_Chinese;

    public override void OnFirstFrame()
    {
        InitLanguage();
        m_Image.Sprite = mLanguage.IsChinese ? m_Chinese : m_English;
    }

    public void InitLanguage() => mLanguage = LumoLanguageSetting.GetDeviceLanguage();
}
