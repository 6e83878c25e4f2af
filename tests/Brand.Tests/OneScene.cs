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
        BindValue<ILumoAudioData>(new Clicks());
        AddSceneModuleData(new LumoSceneModuleData(LumoSceneID.CoverPage, "CoverPage"));
    }

    private sealed class Clicks : LumoAudioBaseData
    {
        protected override void InitAudioDatas() => AddAudioData(LumoAudioID.Button_Click_01, "click");
    }

    private sealed class Plain : LumoGenericSceneBase;
}
