using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Shell;

/// <summary>The first thing a child sees: a garden, today's first couple, the name, and one place to press.</summary>
internal static class CoverPageScene
{
    public static void Make()
    {
        var root = new SceneObject("CoverPage");
        var canvas = Ui.Canvas(root);
        var paper = LaunchScenes.AddPaper(canvas);
        LaunchScenes.AddLogo(canvas);
        Ui.Picture(canvas, "halo", 0, -170, 320, 320).Object.PinBelowLogo();
        var start = Ui.Round<GameUIScaleButton>(canvas, "StartGame", "round-start", "play", 0, -170, 200);
        start.Object.PinBelowLogo();
        var intro = Ui.Round(canvas, "Intro", "round-lilac", "film", -86, 86, 92).Object.Pin(1, 0);
        var sound = Ui.Round(canvas, "Settings", "round-lilac", "settings", -86, -86, 92).Object.Pin(1, 1);
        var garden = Rooms.Add("title", "main", out var eye);
        eye.WidensWhenNarrow = true;
        root.Add<GameCoverSceneManage>(m =>
        {
            (m._btnStart, m._introBtn) = (start, intro);
            (m.paper, m.eye, m.garden) = (paper, eye, garden);
            (m.bridePlace, m.groomPlace) = (garden.FindBelow("bride")!, garden.FindBelow("groom")!);
        });
    }
}
