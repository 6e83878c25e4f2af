using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;

namespace Viewer;

/// <summary>
/// A wedding whose dance is over, as one goes on whose program was killed there: the couple's own photographs wait for the card, or lie on it
/// while a game begins.
/// </summary>
internal static class AfterDance
{
    /// <summary>The name that shows the card. No game follows it, so its OK leads to the result.</summary>
    public const string Card = "WeddingCard";

    private const int Moves = 5, KnownMoves = 12;

    public static bool Has(LumoSceneID scene) => Game.GameScenes.All.Any(s => s.sceneId == scene && s.opensBeside);

    /// <summary>Before the wedding opens.</summary>
    /// <param name="game">None for the card.</param>
    public static void Prepare(TaskSystem job, LumoSceneID game)
    {
        var style = Chance.One([WeddingStepType.Classical, WeddingStepType.Modern]);
        job.WeddingData.miniGameType = game == LumoSceneID.None ? WeddingSaveData.Skip : game.ToString();
        job.WeddingData.danced = new WeddingDanceSaveData
        {
            style = (int)style,
            dancerIndex = Chance.Next(1, VowstepDancerConfidData.CountOf(style) + 1),
            moves = [.. Enumerable.Range(0, Moves).Select(static _ => Chance.Next(1, KnownMoves + 1))],
            card = game == LumoSceneID.None ? [] : [.. Enumerable.Range(0, VowstepUIControl.SHOOT_MAXCOUNT)],
            game = game == LumoSceneID.None ? "" : game.ToString(),
        };
    }

    /// <summary>Once the wedding is there: lets frames pass until the game has the screen.</summary>
    public static bool WaitForGame(Func<Func<bool>, bool> runUntil)
    {
        var hasBegun = false;
        void Begin() => hasBegun = true;
        WeddingSignals.WiddingLoadingFinishSingal.AddListener(Begin);
        var isThere = runUntil(() => hasBegun);
        WeddingSignals.WiddingLoadingFinishSingal.RemoveListener(Begin);
        return isThere;
    }
}
