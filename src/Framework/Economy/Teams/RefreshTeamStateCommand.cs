/*
 * Sends a match's score to the team service and returns without waiting for the answer. The
 * outcome reaches only the log: a failed update leaves a warning and is not sent again from here.
 */
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>Adds the score of the player's match to the team's.</summary>
public sealed class RefreshTeamStateCommand : GameCommand
{
    [Inject] public ITeamSyncService teamSyncService = null!;
    [Inject] public TeamStateModel teamStateModel = null!;
    [Inject] public MatchStateModel matchStateModel = null!;

    public override void Execute()
    {
        Log.Info("RefreshTeamScoreCommand.Execute");
        var score = matchStateModel.GetScore();
        // Leaving here without a team keeps the service's rejection, and so a misleading warning,
        // out of the log.
        if (!teamStateModel.PlayerHasATeam() || score <= 0) return;
        teamSyncService.UpdateTeamScore(score)
            .Then(static total => Log.Info($"Team state score updated successfully :{total}"))
            .Catch(static _ => Log.Warning("Team state score update failed"));
    }
}
