using Engine;
using Game.Shell;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class SceneChangeTests
{
    [Fact]
    public void Going_to_the_office_and_back_leaves_nothing_behind()
    {
        using var player = PlayedDaysTests.Open();
        void Enter(LumoSceneID scene)
        {
            LumoMainController.EnterScene(scene);
            Assert.True(player.Until(() => SceneHost.Active!.Name == scene.ToString() && LumoMainController.Instance.TouchEnable, 20));
            player.Seconds(2);
        }
        void GoAndReturn()
        {
            Enter(LumoSceneID.Map);
            Enter(LumoSceneID.CoverPage);
        }
        int Objects() => SceneObject.FindAll<Component>(includeInactive: true).Count;

        for (var i = 0; i < 3; i++) GoAndReturn();
        var before = Objects();
        GC.Collect();
        var memory = GC.GetTotalMemory(true);
        for (var i = 0; i < 50; i++) GoAndReturn();
        Assert.Equal(before, Objects());
        Assert.InRange(GC.GetTotalMemory(true), 0, memory + 4_000_000);
    }
}
