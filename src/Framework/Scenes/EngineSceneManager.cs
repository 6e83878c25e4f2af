using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public sealed class EngineSceneManager : NullService, ISceneManager
{
    public event Action<string> SceneLoaded { add { } remove { } }

    public void SwitchScene(string name)
    {
        CoreLogger.LogInfo(LoggerModules.SceneManager, $"switching to scene {name}");
        SceneHost.Load(name);
    }
}
