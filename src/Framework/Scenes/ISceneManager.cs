using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Changes scenes for the framework. The application has a <see cref="SceneManager"/> when its template carries one, or else an
/// <see cref="EngineSceneManager"/>. The events carry a scene's name: that of the request, or for transitions that of the current scene.
/// </summary>
public interface ISceneManager : IService
{
    /// <param name="newScene">Takes the place of all loaded ones.</param>
    /// <param name="preloadActions">Run one after the other before the scene is loaded.</param>
    void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions);

    /// <inheritdoc cref="SwitchScene(string, IEnumerable{IEnumerableAction})"/>
    void SwitchScene(string newScene);

    event Action<string>? SceneRequested;

    event Action<string>? SceneLoadStarted;

    /// <summary>A switch has completed.</summary>
    event Action<string>? SceneLoaded;

    event Action<string>? TransitionOutStarted;

    event Action<string>? TransitionOutEnded;

    event Action<string>? TransitionInStarted;

    event Action<string>? TransitionInEnded;

    /// <summary>A task that loads a scene for a loading scene, see <see cref="SceneLoader"/>. Who asks for it starts it.</summary>
    /// <param name="sceneName">What to load.</param>
    /// <param name="sceneTransition">Covers the change, where the manager has transitions.</param>
    /// <param name="removals">What the new scene makes superfluous.</param>
    ITask GetAdditiveLoader(string sceneName, SceneTransition? sceneTransition, IEnumerable<SceneObject>? removals);

    IReadOnlyCollection<ITask> LoadActions { get; }

    /// <summary>The scene that a loader works on; none when nothing loads.</summary>
    string? PendingLoad { get; }
}
