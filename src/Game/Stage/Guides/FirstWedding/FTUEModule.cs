using Lumora.App;

namespace Game.Stage;

/// <summary>The guidance of the first wedding. It lives as long as the game, so that every scene can ask for the hand.</summary>
public sealed class FTUEModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<FTUEGuideSignal>();
        Bind<FTUEStorySignal>();
    }

    protected override void InitObjects()
    {
        Object.GetOrAdd<FtueManager>();
        BindValue(Object.GetOrAdd<FirstWedding>());
    }
}
