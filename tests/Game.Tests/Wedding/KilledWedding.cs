/*
 * Gives tests the steps of a wedding, from entering it through the dance and the game to the card
 * and the office. Dance sets up the result of a dance by hand instead of playing it; FillCard and
 * EnterGame build on it, and PlayGame continues after FillCard. Each step asserts that its goal is
 * reached within a limit, so a test stops at the step that got stuck.
 */
using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The first couple's wedding in a game that can be killed.</summary>
public abstract class KilledWedding : KilledGame
{
    /// <summary>
    /// Asked of the model each time, so that a test never holds on to a task from before a kill.
    /// </summary>
    protected static TaskSystem Job => The<TaskRecordModel>().CurTaskSystems[0];

    protected static VowstepSceneManager Wedding => SceneObject.FindFirst<VowstepSceneManager>()!;

    protected static CardEditManager Editor => Wedding.m_CardEditManager;

    protected void Enter()
    {
        The<TaskRecordModel>().CurSelectTask = Job;
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Vowstep", 20));
    }

    /// <summary>Up to the end of a dance in which the player has taken two photographs.</summary>
    protected void Dance()
    {
        Enter();
        Assert.True(Player.Until(static () => LumoMainController.Instance.TouchEnable, 20));
        // Stops the scene's own course, which could otherwise run on beside the data set here. The
        // signal goes out last, when steps and photographs are in place for those who listen.
        Wedding.StopAllRoutines();
        var data = Wedding.m_SceneData;
        (data.stepType, data.dancerIndex) = (WeddingStepType.Modern, 6);
        data.SetStepData([new ContestStepData { type = data.stepType, index = 2 }, new ContestStepData { type = data.stepType, index = 5 }]);
        for (var i = 0; i < 2; i++) data.AddShootTexture(new Texture(40, 30));
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.Dance);
    }

    protected void WaitForCard() => Assert.True(Player.Until(static () => Editor.Object.ActiveInHierarchy && LumoMainController.Instance.TouchEnable, 20));

    protected void WaitForGame() =>
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == nameof(LumoSceneID.WeddingFlower) && LumoMainController.Instance.TouchEnable, 20));

    /// <summary>Up to the game.</summary>
    protected void FillCard()
    {
        Job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        Editor.PlayOk(null!);
    }

    /// <summary>Until its photograph may be put on the card.</summary>
    protected void PlayGame()
    {
        // Nothing is tapped: the flower game has to come to the card by itself.
        WaitForGame();
        Assert.True(Player.Until(static () => Editor.Object.ActiveInHierarchy, 25));
    }

    /// <summary>
    /// Gives indices, which can be compared across a kill: pictures 4 and 0 with an empty place
    /// between them read "4 -1 0". A picture that isn't in textureList also gives -1.
    /// </summary>
    protected static string Card() => string.Join(' ', Editor.m_EditCardItem.GetTextureList().ConvertAll(static p => p is null ? -1 : Wedding.m_SceneData.textureList!.IndexOf(p)));

    protected static string[] Photographs =>
        WeddingFiles.PathOf(WeddingFiles.Photographs, "") is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder) : [];

    protected void WaitFor<T>() where T : Component =>
        Assert.True(Player.Until(static () => SceneObject.FindFirst<T>() is not null && LumoMainController.Instance.TouchEnable, 20), $"No {typeof(T).Name}");

    protected void EnterOffice()
    {
        LumoMainController.EnterScene(LumoSceneID.Map);
        WaitForOffice();
    }

    protected void EnterGame(LumoSceneID game)
    {
        // Without a recorded dance the way leads through a new one and its card. After a kill the
        // record exists, and entering the wedding must lead on to the game by itself.
        if (Job.WeddingData.danced is null)
        {
            Job.WeddingData.miniGameType = game.ToString();
            Dance();
            WaitForCard();
            Editor.PlayOk(null!);
        }
        else Enter();
        Assert.True(Player.Until(() => SceneHost.Active!.Name == game.ToString() && LumoMainController.Instance.TouchEnable, 20));
    }

    protected void WaitForOffice() =>
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30));
}
