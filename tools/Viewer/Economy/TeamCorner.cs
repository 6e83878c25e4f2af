/*
 * Tries out the team service, the country lookup and the requests between friends. Most offers
 * come as a pair: the first function calls a service, the second turns its result into the text to
 * show. Gifts and calls for help go through Send instead, which makes its own text from the
 * outcome.
 */
using Zelvora.Economy;
using Zelvora.Persistence;
using RequestType = Zelvora.Economy.RequestType;

namespace Viewer;

/// <summary>Teams and friends. Without a server the teams decline politely.</summary>
internal sealed class TeamCorner : EconomyCorner
{
    /// <summary>
    /// The id of Bo in the list of friends that LocalServer answers with; the two have to agree.
    /// </summary>
    private const string Friend = "7";

    public override string Title => "Teams";

    protected override string State
    {
        get
        {
            var (team, requests) = (Get<TeamStateModel>(), Get<RequestStateModel>());
            // In a TimeSpan format a colon has to be escaped, hence the backslashes.
            return $"{(team.PlayerHasATeam() ? $"in the team {team.GetTeamName()}" : "in no team yet")}\nall scores begin anew in " +
                $"{Get<ITeamSyncService>().TimeUntilNextTeamScoreReset():h\\:mm\\:ss}\nrequests sent: {requests.GetAllSharedState().Count()}";
        }
    }

    protected override void Fill()
    {
        // The result of the first function is handed to the second, which picks only the names out
        // of the teams found.
        Offer("Find teams by R", static () => Get<ITeamSyncService>().GetTeamsByName("R"),
            static teams => $"found: {string.Join(", ", teams.Select(static t => t.teamInfo.name))}");
        Offer("Join the Roses", static () => Get<ITeamSyncService>().JoinTeam("t 7"), static joined => $"welcome to the {joined.teamInfo.name}");
        Offer("Add 10 points to the team", static () => Get<ITeamSyncService>().UpdateTeamScore(10), static score => $"the team has {score} points");
        Offer("Its best players", static () => Get<ITeamSyncService>().GetTeamTopPlayers(),
            static players => string.Join(", ", players.Select(static p => $"{p.playerName} {p.score}")));
        Offer("My country", static () => Get<RegionalService>().GetCountryName(limitedLength: false), static name => name);
        Offer("Send a friend a gift", static () => Send(RequestType.gift));
        Offer("Ask a friend for help", static () => Send(RequestType.askFor));
    }

    /// <summary>
    /// The connection is checked first, so without a server SendRequest isn't called. After that a
    /// result above 0 counts as sent, and 0 or less is told as a request still waiting for its
    /// answer.
    /// </summary>
    private static string Send(RequestType type) => !ConnectionHandler.IsAllowed ? "refused: no server is configured"
        : Get<RequestsManager>().SendRequest([Friend], type) > 0 ? "sent" : "refused: your friend hasn't answered the last one yet";
}
