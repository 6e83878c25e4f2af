using Engine;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>The picture that a child looks at while the game starts.</summary>
internal static class LaunchScenes
{
    public static void MakeLaunch()
    {
        var root = new SceneObject("Launch");
        root.Add<GameStartup>();
        MakePicture(root);
    }

    public static void MakeStart()
    {
        var root = new SceneObject("Start");
        var canvas = MakePicture(root);
        var bar = Ui.Place(canvas, "Progress", 0, -230, 420, 36);
        Ui.Picture(bar, "bar", 0, 0, 420, 36);
        var fill = Ui.Picture(bar, "bar-fill-pink", 0, 0, 408, 24);
        (fill.Fill, fill.FillAmount) = (Fill.FromLeft, 0);
        var info = Ui.Label(canvas, "", 0, -300, 900, 90, 20);
        root.Add<GameAssetPreInit>(p => (p._loadingBar, p._loadingInfo) = (fill, info));
        root.Add<GameInitializer>(i => (i.openingScene, i.failurePicture) = ("CoverPage", MakeFailure(root)));
    }

    /// <summary>For whoever can help; a child sees the broken heart.</summary>
    private static SceneObject MakeFailure(SceneObject root)
    {
        var canvas = new SceneObject("Failure", root);
        canvas.Add<Canvas>(static c => c.Order = 1);
        Ui.Card(canvas, "panel-cream", 0, 0, 760, 420);
        Ui.Picture(canvas, "heart-empty", 0, 90, 150, 150);
        Ui.Label(canvas, "Some files of Confetti Days are missing.\nPlease install the game again.", 0, -80, 680, 120, 30);
        canvas.SetActive(false);
        return canvas;
    }

    private static SceneObject MakePicture(SceneObject root)
    {
        var canvas = Ui.Canvas(root);
        var curtain = Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
        curtain.CatchesTouches = true;
        Ui.Picture(canvas, "UI/kit/logo", 0, 60, 560, 350);
        return canvas;
    }
}
