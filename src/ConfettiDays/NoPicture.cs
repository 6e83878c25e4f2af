/*
 * Supplies the message for a computer on which the game's window can't open. Explain starts the
 * engine on a platform without a window, loads the language setting and picks the text for it from
 * a fixed table.
 */
using System.Globalization;
using Engine;
using Lumora.App;

namespace ConfettiDays;

/// <summary>
/// What the system says when the game can't have a window. It isn't in the string table, whose letters the game's own typefaces must have.
/// </summary>
internal static class NoPicture
{
    /// <summary>
    /// Explain looks texts up without a fallback: a language that LoadLanguage can choose but that
    /// has no entry here would end in a KeyNotFoundException instead of a message. A new language
    /// therefore needs its line here, too.
    /// </summary>
    private static readonly Dictionary<LumoLanguage, string> Texts = new()
    {
        [LumoLanguage.English] = "Confetti Days can’t open its window: this computer’s graphics driver is missing or too old. A new driver may help (OpenGL 3.3).",
        [LumoLanguage.ChineseSimplified] = "Confetti Days 无法打开窗口：这台电脑的显卡驱动缺失或太旧。更新驱动也许有帮助（OpenGL 3.3）。",
        [LumoLanguage.Japanese] = "Confetti Days のウィンドウを開けません。このパソコンのグラフィックドライバーがないか、古すぎます。新しいドライバーで直るかもしれません（OpenGL 3.3）。",
        [LumoLanguage.Korean] = "Confetti Days 창을 열 수 없습니다. 이 컴퓨터의 그래픽 드라이버가 없거나 너무 오래되었습니다. 새 드라이버를 설치하면 해결될 수 있습니다(OpenGL 3.3).",
        [LumoLanguage.ChineseTraditional] = "Confetti Days 無法開啟視窗：這台電腦的顯示卡驅動程式缺少或太舊。更新驅動程式也許有幫助（OpenGL 3.3）。",
        [LumoLanguage.Russia] = "Confetti Days не может открыть окно: драйвер видеокарты этого компьютера отсутствует или устарел. Может помочь новый драйвер (OpenGL 3.3).",
        [LumoLanguage.French] = "Confetti Days ne peut pas ouvrir sa fenêtre : le pilote graphique de cet ordinateur est absent ou trop ancien. Un pilote plus récent peut aider (OpenGL 3.3).",
        [LumoLanguage.Italien] = "Confetti Days non può aprire la sua finestra: il driver grafico di questo computer manca o è troppo vecchio. Un driver più recente può aiutare (OpenGL 3.3).",
        [LumoLanguage.German] = "Confetti Days kann sein Fenster nicht öffnen: Der Grafiktreiber dieses Computers fehlt oder ist zu alt. Ein neuer Treiber kann helfen (OpenGL 3.3).",
        [LumoLanguage.Spanish] = "Confetti Days no puede abrir su ventana: el controlador gráfico de este ordenador falta o es demasiado antiguo. Un controlador nuevo puede ayudar (OpenGL 3.3).",
        [LumoLanguage.Portuguese] = "Confetti Days não consegue abrir a sua janela: o driver gráfico deste computador está em falta ou é muito antigo. Um driver mais recente pode ajudar (OpenGL 3.3).",
    };

    /// <summary>In the player's language, which takes an engine to find out: one without a window.</summary>
    public static string Explain(HostSettings settings)
    {
        // The headless platform gets the name of the system's interface culture, such as "de-DE".
        // This has to come before LoadLanguage, which needs a started engine.
        Host.Start(new HeadlessPlatform { SystemLanguage = CultureInfo.CurrentUICulture.Name }, settings);
        LumoLanguageSetting.LoadLanguage();
        // Read only after LoadLanguage, so that the choice it made counts; with German set, the
        // German entry is returned.
        return Texts[LumoLanguageSetting.Language];
    }
}
