using Engine;

namespace Lumora.App;

/// <summary>Shows a text in Chinese or in English, by the device's language, whatever the player chose.</summary>
public sealed class GameTextUILocalize : Component
{
    private LumoLanguage mLanguage;

    [Setting] public Text m_Text = null!;
    [Setting] public string m_English = "", m_Chinese = "";

    public override void OnFirstFrame()
    {
        InitLanguage();
        m_Text.Content = mLanguage.IsChinese ? m_Chinese : m_English;
    }

    public void InitLanguage() => mLanguage = LumoLanguageSetting.GetDeviceLanguage();
}
