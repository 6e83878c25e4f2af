using Game.Jobs;
using Lumora.App;

namespace Game.Beauty;

/// <summary>Lives while people are dressed, the couple or their friends.</summary>
public sealed class GameDressUpSceneModule : LumoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<GameDressupCategoryBtnClickSignal>();
        Bind<GameDressupItemBtnClickSignal>();
        Bind<GameDressupWalkEndSignal>();
        Bind<GameDressupOnRoleClickSignal>();
        // The bridesmaid's bouquets are picked like make-up.
        Bind<GameMakeupItemClickSignal>();
        Bind<GameDressupZoomCameraSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<GameDressupData>();
        Bind<DressupTools>();
    }
}
