using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>The picture that a child looks at while the game starts.</summary>
internal static class LaunchScenes
{
    private const string Paper = "UI/kit/curtain", Logo = "UI/kit/logo";

    /// <summary>Those of the cover page's buttons, too: on most computers it is the first that shows.</summary>
    public static void ReadPictures()
    {
        foreach (var picture in (string[])[Paper, Logo, "play", "round-lilac"]) _ = Resources.Load<Sprite>(picture)?.Texture.Handle;
        Resources.ReadModelsAhead(["rooms/title"]);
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
        // Where the cover page has its button.
        var bar = Ui.Place(canvas, "Progress", 370, -170, 420, 36).Pin(0, 0.5f);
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
        AddPaper(canvas).CatchesTouches = true;
        AddLogo(canvas);
        return canvas;
    }

    public static Image AddPaper(SceneObject canvas) => Ui.Picture(canvas, Paper, 0, 0, 1664, 768);

    /// <summary>It stays where it is when the cover page comes.</summary>
    public static void AddLogo(SceneObject canvas) => Ui.Picture(canvas, Logo, 370, 130, 560, 350).Object.Pin(0, 0.5f);
}
