using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public sealed class EngineSceneManager : PlainService, ISceneManager
{
    public void SwitchScene(string name)
    {
        CoreLogger.LogInfo(LoggerModules.SceneManager, $"switching to scene {name}");
        SceneHost.Load(name);
    }
}
