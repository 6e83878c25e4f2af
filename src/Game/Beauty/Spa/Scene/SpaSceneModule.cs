using Lumora.App;

namespace Game.Beauty;

/// <summary>Lives while the spa is shown.</summary>
public sealed class SpaSceneModule : LumoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<SelectRoleSignal>();
        Bind<NormalStateSignal>();
        Bind<SpaGuideHideSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<SpaNextSignal>();
        Bind<SpaCategorySignal>();
        // What was left half done begins anew with every visit.
        SpaData.Clean();
        _ = SpaData.Instance;
    }

    protected override void CleanDatas()
    {
        SpaData.Clean();
        base.CleanDatas();
    }
}
