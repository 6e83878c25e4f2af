using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Game.Shell;

/// <summary>The picture that a child looks at while the game starts.</summary>
internal static class LaunchScenes
{
    private const string Paper = "UI/kit/curtain", Logo = "UI/kit/logo";

    /// <summary>
    /// Of the logo's middle: in a window of any shape it keeps away from the garden's arch. In a narrow one it is smaller, too, by the share of the
    /// window's width that it takes.
    /// </summary>
    private const float LogoPoint = 0.366f, LogoX = -130, LogoShare = 0.246f;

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
        var bar = Ui.Place(canvas, "Progress", 0, -170, 420, 36).PinBelowLogo();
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
    public static void AddLogo(SceneObject canvas)
    {
        var logo = Ui.Picture(canvas, Logo, LogoX, 130, 224, 350);
        logo.KeepsShape = true;
        var rect = InterfaceRect.For(logo.Object.Pin(LogoPoint, 0.5f));
        (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin - new Vector2(LogoShare / 2, 0), rect.AnchorMax + new Vector2(LogoShare / 2, 0));
    }

    /// <summary>What has no place beside its middle yet comes right below the logo.</summary>
    public static SceneObject PinBelowLogo(this SceneObject o)
    {
        InterfaceRect.For(o).AnchoredPosition += new Vector2(LogoX, 0);
        return o.Pin(LogoPoint, 0.5f);
    }
}
