using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A wedding that went straight to one of the games after its dance; the game has just begun.</summary>
internal sealed class WeddingGame : IDisposable
{
    /// <param name="game">Which of them.</param>
    /// <param name="prepare">Runs before the wedding.</param>
    public WeddingGame(LumoSceneID game, Action? prepare = null)
    {
        prepare?.Invoke();
        Job.WeddingData.miniGameType = game.ToString();
        The<TaskRecordModel>().CurSelectTask = Job;
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Vowstep" && LumoMainController.Instance.TouchEnable, 20));
        var wedding = SceneObject.FindFirst<VowstepSceneManager>()!;
        // The ceremony would go on behind the game.
        wedding.StopAllRoutines();
        wedding.m_SceneData.cardItem = wedding.m_CardEditManager.CardItem;
        var hasBegun = false;
        WeddingSignals.WiddingLoadingFinishSingal.AddListener(() => hasBegun = true);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(Player.Until(() => hasBegun, 10));
    }

    public HeadlessHost Player { get; } = PlayedDaysTests.Open(seed: 3);

    public TaskSystem Job { get; } = The<TaskRecordModel>().CurTaskSystems[0];

    /// <summary>The wedding is over and counts.</summary>
    public bool IsInOffice() =>
        Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30)
        && Job.WeddingPlayed && The<GameSaveModule>().WeddingResultData is { cardData: not null };

    /// <summary>By the pause's house.</summary>
    public void Leave()
    {
        Player.Back();
        Player.Seconds(0.7);
        Player.Tap(InterfaceSpace.ToScreen(SceneObject.FindFirst<WeddingPausePopup>()!.m_ButtonMap.Transform.Position));
    }

    /// <summary>In the office, as if there had been no wedding yet.</summary>
    public bool IsOpenAgain() =>
        Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30)
        && !Job.WeddingPlayed && The<GameSaveModule>().WeddingResultData is not { weddingFinishedEnable: true };

    /// <summary>The photograph shows the middle of what its camera sees, in the shape of the card's places; no face lies at an edge of it.</summary>
    public static void AssertPhotographed(LumoRoleEntity person)
    {
        var manager = SceneObject.FindFirst<WeddingGameManager>()!;
        var (camera, size) = (manager.m_ShootCamera, manager.m_CardMakerControl.Size!.Value);
        var seen = camera.WorldToViewport(person.Body.GetBone(LumoRoleBoneID.Head)!.ToWorld(new(0, 0.14f, 0)));
        Assert.InRange(MathF.Abs(seen.X - 0.5f) * camera.Aspect, 0, size.X / size.Y / 2 * 0.9f);
        Assert.InRange(seen.Y, 0.4f, 0.95f);
        Assert.True(camera.Transform.Position.Y > 0.1f, "From below the floor nobody is to be seen");
    }

    /// <summary>What a few frames cost in which nobody does anything. Somebody may begin the next movement in one of them: the least counts.</summary>
    public long BytesOfWaiting()
    {
        Player.Frames(20);
        return Enumerable.Range(0, 3).Min(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Player.Frames(10);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }

    public void Dispose() => Player.Dispose();
}
