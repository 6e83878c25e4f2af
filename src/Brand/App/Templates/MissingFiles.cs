using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Shows in place of what can't be shown because its files are missing or damaged: words for whoever can help, a broken heart for a child.</summary>
public sealed class MissingFiles : GameBackView
{
    public const string SceneName = "MissingFiles";

    public static SceneObject MakeScene()
    {
        var root = new SceneObject(SceneName);
        root.Add<Canvas>();
        Parts.Picture(root, "Paper", "UI/kit/curtain", Vector2.Zero, new Vector2(1664, 768));
        Make(root);
        return root;
    }

    public static SceneObject Make(SceneObject parent)
    {
        var canvas = new SceneObject("Missing files", parent);
        canvas.Add<Canvas>(static c => c.Order = 1);
        canvas.Add<MissingFiles>();
        Parts.Picture(canvas, "Card", "panel-cream", Vector2.Zero, new Vector2(760, 420));
        Parts.Picture(canvas, "Heart", "heart-empty", new Vector2(0, 90), new Vector2(150));
        Parts.Text(canvas, "Words", new Vector2(0, -80), new Vector2(680, 120), 30).Content =
            $"Some files of {Host.Settings.ProductName} are missing.\nPlease install the game again.";
        return canvas;
    }

    /// <summary>A start that fails early has nobody yet who hears the back key.</summary>
    public override void OnFrame()
    {
        if (backButtonService is null && Input.BackReleased) Host.AskQuit();
    }

    protected override void OnBackButtonClick() => backButtonService.DefaultBackButtonAction();
}
