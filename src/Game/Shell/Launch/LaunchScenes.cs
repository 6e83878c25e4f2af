using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>The picture that a child looks at while the game starts.</summary>
internal static class LaunchScenes
{
    private const string Curtain = "UI/kit/curtain", Logo = "UI/kit/logo";

    public static void ReadPictures()
    {
        foreach (var picture in (string[])[Curtain, Logo]) _ = Resources.Load<Sprite>(picture);
    }

    public static void MakeLaunch()
    {
        var root = new SceneObject("Launch");
        var picture = MakePicture(root);
        root.Add<GameStartup>(s => s.loadingPanel = picture);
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
        root.Add<GameAssetPreInitSample>(p => (p._loadingBar, p._loadingInfo) = (fill, info));
        var failure = MissingFiles.Make(root);
        failure.SetActive(false);
        root.Add<GameInitializer>(i => (i.openingScene, i.failurePicture) = ("CoverPage", failure));
    }

    private static SceneObject MakePicture(SceneObject root)
    {
        root.Add<FirstPicture>();
        var canvas = Ui.Canvas(root);
        var curtain = Ui.Picture(canvas, Curtain, 0, 0, 1664, 768);
        curtain.CatchesTouches = true;
        Ui.Picture(canvas, Logo, 0, 60, 560, 350);
        return canvas;
    }
}
