/*
 * Gives access to the stored record of the player's team, where the team's id alone decides
 * whether there is a membership. Replacing the record through SetState, or a finished sync,
 * dispatches TeamStateUpdatedSignal; SetPlayerName and SetScore do not dispatch it themselves.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The player's membership.</summary>
public sealed class TeamStateModel : StateModel<TeamStateData>
{
    [Inject] public TeamStateUpdatedSignal teamStateUpdatedSignal = null!;

    public bool PlayerHasATeam() => !string.IsNullOrEmpty(GetTeamId());

    /// <summary>Empty without a team.</summary>
    public string GetTeamId() => _data.teamInfo.id;

    public string GetTeamName() => _data.teamInfo.name;

    public string? GetTeamCountry() => _data.teamInfo.countryId;

    public int GetScore() => _data.score;

    public string GetPlayerName() => _data.playerName;

    public void SetPlayerName(string name) => Set(out _data.playerName, name);

    /// <summary>Only a better one counts.</summary>
    public void SetScore(int score)
    {
        // With 50 stored, 50 or 40 changes nothing and 60 is taken.
        if (score > _data.score) Set(out _data.score, score);
    }

    /// <summary>Takes the record's content over; the record stays the caller's.</summary>
    public void SetState(TeamStateData record)
    {
        // The cast is needed because Clone is reached through IStateData. The signal comes last,
        // so that its listeners read the new record.
        Fill((TeamStateData)((IStateData)record).Clone());
        Save();
        teamStateUpdatedSignal.Dispatch();
    }

    protected override void PerformAfterSync() => teamStateUpdatedSignal.Dispatch();
}
