/*
 * Binds the office's three signals and one new MapSceneData, through which the injected classes
 * share the meeting state.
 */
using Lumora.App;

namespace Game.Hub;

/// <summary>Lives while the office is shown.</summary>
public sealed class MapSceneModule : LumoSceneModuleBase
{
    protected override void InitSignals()
    {
        Bind<ScreenTaskOpenSignal>();
        Bind<ScreenTaskCloseSignal>();
        Bind<MeetingSignal>();
    }

    protected override void InitDatas() => BindValue(new MapSceneData());
}
