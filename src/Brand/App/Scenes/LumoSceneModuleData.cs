namespace Lumora.App;

/// <summary>A row of the scene table.</summary>
/// <param name="moduleType">None for a plain <see cref="LumoSceneModuleBase"/>.</param>
/// <param name="moduleAssetPath">None for a module on a new empty object.</param>
/// <param name="waitInit">The scene switch waits until the scene reports its set-up with <see cref="LumoSceneInitFinishSignal"/>.</param>
public sealed record LumoSceneModuleData(
    LumoSceneID sceneId, string sceneName, Type? moduleType = null, string? moduleAssetPath = null, bool waitInit = false);
