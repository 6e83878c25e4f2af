using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Carries one request, the start's switch to its opening scene; the game changes scenes through the brand's scene switch.</summary>
public interface ISceneManager : IService
{
    /// <summary>A switch has completed; carries the scene's name. <see cref="EngineSceneManager"/> never raises it.</summary>
    event Action<string> SceneLoaded;

    void SwitchScene(string name);
}
