using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Carries one request, the start's switch to its opening scene; the game changes scenes through the brand's scene switch.</summary>
public interface ISceneManager : IService
{
    void SwitchScene(string name);
}
