using Game.Jobs;
using Lumora.App;

namespace Game.Hub;

/// <summary>The ranking: its stored rows and who lets them grow.</summary>
public sealed class RankPopupModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<RankUIUpdateSignal>();
        Bind<RoleNameUpdateSignal>();
    }

    protected override void InitDatas() => Bind<RankSaveModule>();

    protected override void InitObjects() => BindValue(Object.GetOrAdd<RankGLDManager>());
}
