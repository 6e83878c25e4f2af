using Engine;
using Lumora.Kit;

namespace Lumora.App;

/// <summary>A few sentences for parents. They open here, because nothing leads out of the game.</summary>
public sealed class LocalPagePopup : LumoGenericPopupBase
{
    private const string TemplatePath = "LocalPagePopup";

    [Setting] public Text text { get; set; } = null!;

    private static SceneObject Make() => Ui.Popup<LocalPagePopup>(TemplatePath, 720, 380, "", static (popup, panel) =>
    {
        popup.text = Ui.Label(panel, "", 0, 0, 600, 300, 32);
        popup.text.Wraps = true;
    });

    internal static void Register() => Recipes.Register(TemplatePath, Make);

    /// <param name="textKey">Of the string table.</param>
    public static void Open(string textKey) => LumoMainController.ShowPopup<LocalPagePopup>(TemplatePath)?.text.Content = LumoLocalization.Get(textKey);
}
