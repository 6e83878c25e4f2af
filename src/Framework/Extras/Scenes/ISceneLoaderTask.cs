using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Loads one scene. A <see cref="SceneManager"/> lets only one of them work at a time.</summary>
public interface ISceneLoaderTask : ITask
{
    string SceneName { get; }
}
