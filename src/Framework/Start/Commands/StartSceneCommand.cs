/*
 * Hands the scene name carried by StartSceneSignal to GameStateModel.
 */
using Engine;

namespace Zelvora.Contexts;

public sealed class StartSceneCommand(string sceneName, GameStateModel gameStateModel) : Command
{
    public override void Execute() => gameStateModel.StartScene(sceneName);
}
