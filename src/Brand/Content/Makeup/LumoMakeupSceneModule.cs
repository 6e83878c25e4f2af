using Lumora.App;

namespace Lumora.Content;

/// <summary>Binds what a scene with a <see cref="LumoMakeupControl"/> says to it.</summary>
public class LumoMakeupSceneModule : LumoSceneModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoMakeupPaintSignal>();
        Bind<LumoMakeupPaintEndSignal>();
        Bind<MakeupClearSignal>();
    }
}
