using Lumora.App;

namespace Lumora.Content;

/// <summary>Brings the asset configuration, the roles and the dress record into the game.</summary>
public sealed class LumoAssetModule : LumoModuleBase
{
    public LumoAssetControl AssetControl => Object.GetOrAdd<LumoAssetControl>();

    public LumoRoleControl RoleControl => Object.GetOrAdd<LumoRoleControl>();

    protected override void InitSignals()
    {
        Bind<LumoAssetLoadConfigHolderSignal>();
        Bind<LumoAssetLoadConfigHolderFinishSignal>();
        Bind<LumoAssetRequestDressItemHolderSignal>();
        Bind<LumoAssetRequestDressItemHolderFinishSignal>();
    }

    protected override void InitDatas() => Bind<LumoDressStateModel>();

    protected override void InitObjects()
    {
        BindValue(Object.GetOrAdd<LumoAssetControl>());
        BindValue(Object.GetOrAdd<LumoRoleControl>());
    }
}
