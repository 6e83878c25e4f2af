using Engine;

namespace Lumora.App;

/// <summary>A row of the scene table: everything that the game says about a scene in advance.</summary>
/// <param name="moduleType">None for a plain <see cref="LumoSceneModuleBase"/>.</param>
/// <param name="moduleAssetPath">None for a module on a new empty object.</param>
/// <param name="waitInit">The scene switch waits until the scene reports its set-up with <see cref="LumoSceneInitFinishSignal"/>.</param>
/// <param name="recipe">Makes the scene's objects. None for a scene that is registered elsewhere.</param>
/// <param name="music">Tracks that fit the scene; none when any may play on.</param>
/// <param name="opensBeside">Opens beside the current scene, which stays and takes over again when this one closes: see <see cref="LumoStartModule.OpenBeside"/>.</param>
public sealed record LumoSceneModuleData(
    LumoSceneID sceneId, string sceneName, Type? moduleType = null, string? moduleAssetPath = null, bool waitInit = false,
    Action? recipe = null, IReadOnlyList<string>? music = null, bool opensBeside = false)
{
    /// <summary>
    /// Makes the recipe known, unless another one has taken the scene's name. The start module does it for each row; scenes that open before
    /// it exists need it earlier.
    /// </summary>
    public void Register()
    {
        if (recipe is not null && !SceneHost.Exists(sceneName)) SceneHost.Register(sceneName, recipe);
    }
}
