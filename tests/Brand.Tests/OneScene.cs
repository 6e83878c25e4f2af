using Engine;
using Lumora.App;

namespace Lumora.Tests;

/// <summary>The smallest game: one empty scene.</summary>
public sealed class OneScene : LumoStartModule
{
    public static void Register() => SceneHost.Register("CoverPage", () => new SceneObject("CoverPage").Add<Plain>());

    protected override void InitSceneModuleDatas()
    {
        BindValue(new LumoGlobalData());
        AddSceneModuleData(new LumoSceneModuleData(LumoSceneID.CoverPage, "CoverPage"));
    }

    private sealed class Plain : LumoGenericSceneBase;
}
