namespace Lumora.App;

/// <summary>The module of the scene being shown; removed with every scene switch.</summary>
public class LumoSceneModuleBase : LumoModuleBase
{
    /// <summary>Set by the manager when it registers.</summary>
    public LumoGenericSceneBase? SceneManager { get; set; }

    public LumoSceneModuleData Data { get; internal set; } = null!;
}
