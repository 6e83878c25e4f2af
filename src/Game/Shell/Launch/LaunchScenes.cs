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
        MakePicture(root);
        root.Add<GameInitializer>().openingScene = "CoverPage";
    }

    private static void MakePicture(SceneObject root)
    {
        var canvas = Ui.Canvas(root);
        var curtain = Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
        curtain.CatchesTouches = true;
        Ui.Picture(canvas, "UI/kit/logo", 0, 60, 560, 350);
    }
}
