using Lumora.App;

namespace Game.Wedding;

/// <summary>Lives as long as one visit of the wedding.</summary>
public sealed class VowstepModule : LumoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        BindValue(new WeddingSceneData());
    }
}
