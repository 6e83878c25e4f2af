/*
 * Shows the player's progress as text and offers short matches that change it. State reads the
 * progress, rank and level models afresh at each call, and Play takes one match through its whole
 * course on the shared MatchStateModel, so its results show up in the next State.
 */
using Zelvora.Economy;

namespace Viewer;

internal sealed class MatchCorner : EconomyCorner
{
    public override string Title => "Match";

    protected override string State
    {
        get
        {
            var progress = Get<ProgressStateModel>();
            // Progress keeps only the index of the rank; when no rank has that index, the name is
            // null and the text after "rank:" stays empty.
            var rank = Get<RankConfigModel>().GetRanks().Find(rank => rank.index == progress.GetRank())?.name;
            var best = Get<LevelStateModel>().GetLevel("1");
            return $"experience {progress.GetXp()}\nrank: {rank}\nhighest level won {progress.GetMaxLevel()}\ntop score {progress.GetTopScore()}\nbest in level 1: {best.score}, {best.status}";
        }
    }

    protected override void Fill()
    {
        Offer("Play level 1 with seed 42", static () => Play(42));
        // With -1 the seed isn't fixed here, which is why Play reports the one that MatchSeed
        // gives back.
        Offer("Play level 1 with any seed", static () => Play(-1));
        Offer("End a match that doesn't run", static () =>
        {
            Get<MatchStateModel>().EndMatch(MatchStatus.Won);
            return "refused: nothing has changed";
        });
        Offer("Start the progress anew", static () =>
        {
            var progress = Get<ProgressStateModel>();
            progress.ResetXp();
            progress.ResetMaxLevel();
            progress.ResetTopScore();
            return "experience, level and top score are 0 again; the rank stays";
        });
    }

    /// <summary>Three throws of a dice; their sum is the score.</summary>
    private static string Play(int seed)
    {
        // The match has to be started before anything is drawn from it, and score and experience
        // are set before EndMatch closes it as won. Throws of 2, 5 and 3 make a score of 10.
        var match = Get<MatchStateModel>();
        match.StartMatchInLevelWithSeed(seed, "1");
        int[] throws = [match.GetRandValue(1, 7), match.GetRandValue(1, 7), match.GetRandValue(1, 7)];
        match.SetScore(throws.Sum());
        match.IncreaseXp(60);
        match.EndMatch(MatchStatus.Won);
        return $"seed {match.MatchSeed()} threw {string.Join(", ", throws)}: {throws.Sum()} points";
    }
}
