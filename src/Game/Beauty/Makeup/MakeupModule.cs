/*
 * Adds the make-up scene's signals to those of its base; the panel and the scene manager listen to
 * some of them.
 */
using Lumora.App;

namespace Game.Beauty;

/// <summary>Lives while the make-up scene is shown.</summary>
public sealed class MakeupModule : LumoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<GameMakeupItemClickSignal>();
        Bind<GameDressupItemBtnClickSignal>();
        Bind<GameMakeupCategoryClickSignal>();
        Bind<GameMakeupCameraMoveEndSignal>();
    }
}
