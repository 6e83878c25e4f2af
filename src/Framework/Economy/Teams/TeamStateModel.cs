using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The player's membership.</summary>
public sealed class TeamStateModel : StateModel<TeamStateData>
{
    [Inject] public TeamStateUpdatedSignal teamStateUpdatedSignal = null!;

    public bool PlayerHasATeam() => false;

    public string GetTeamId() => _data.teamInfo.id;

    public string GetTeamName() => _data.teamInfo.name;

    public string? GetTeamCountry() => _data.teamInfo.countryId;

    public int GetScore() => _data.score;

    public string GetPlayerName() => _data.playerName;

    public void SetPlayerName(string name) { }

    public void SetScore(int score) { }

    public void SetState(TeamStateData record) { }
}
