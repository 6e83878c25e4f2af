using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Ends the start: play begins, and the brand's main controller takes over in its first frame.</summary>
public sealed class StartCommand(GameStateModel gameStateModel, GameApplication application) : Command
{
    public const string MainControllerPath = "LumoMainController";

    public override void Execute()
    {
        gameStateModel.StartGame();
        if (Resources.Load<SceneObject>(MainControllerPath) is { } template) SceneObject.Instantiate(template, application.Object);
    }
}
