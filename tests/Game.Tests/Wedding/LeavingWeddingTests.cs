using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Whoever leaves a wedding, at whatever moment, finds the office as it always is.</summary>
public sealed class LeavingWeddingTests
{
    private static readonly string[] Games = ["WeddingFlower", "WeddingGuessing", "WeddingPhoto", WeddingSaveData.Skip];

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void The_back_key_never_leads_into_a_dead_end(int seed)
    {
        using var player = PlayedDaysTests.Open(seed);
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        var (chance, child) = (new Random(seed), new Child(player, seed));
        foreach (var game in Games)
        {
            // The last touch may have closed the result, or have led into another scene already.
            player.Seconds(1);
            Assert.True(player.Until(static () => SceneObject.FindFirst<LumoSceneSwitchControl>() is null, 20), $"No way on after {child.Story}");
            var job = The<TaskRecordModel>().CurTaskSystems.Find(static j => !j.MissionComplete)!;
            (job.WeddingData.miniGameType, The<TaskRecordModel>().CurSelectTask) = (game, job);
            LumoMainController.EnterScene(LumoSceneID.Vowstep);
            Assert.True(player.Until(static () => SceneHost.Active!.Name == "Vowstep", 20), $"No way in after {child.Story}");
            // From some moment on the key is pressed again and again, behind curtains, too.
            var impatientFrom = Time.Now + chance.Next(0, 120);
            for (var touches = 0; SceneHost.Active!.Name != "Map"; touches++)
            {
                Assert.True(touches < 900, $"{game} doesn't end: {child.Story}");
                if (Time.Now < impatientFrom || chance.Next(3) > 0)
                {
                    child.Touch();
                    continue;
                }
                player.Back();
                player.Seconds(chance.NextDouble() * 0.6);
            }
            Assert.True(player.Until(static () => LumoMainController.Instance.TouchEnable, 30), $"{game} leaves touch blocked: {child.Story}");
            Assert.Equal((1, null, null), (Time.Scale, errors.First, SceneObject.FindFirst<WeddingCurtain>(includeInactive: true)));
            for (var touches = 0; SceneObject.FindFirst<WeddingResultManager>() is not null; touches++)
            {
                Assert.True(touches < 300, $"The result doesn't end: {child.Story}");
                child.Touch();
            }
            // The last touch may already lead into another room.
            Assert.True(player.Until(static () => LumoMainController.Instance.TouchEnable, 30), $"No end of {child.Story}");
        }
    }
}
