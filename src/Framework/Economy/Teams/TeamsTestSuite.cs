/*
 * Runs requests of RegionalService and ITeamSyncService as test cases and turns each promise into
 * a success or failure result. Init registers the two that need no team id; JoinTeam and GetTeam
 * are called directly, after teamId has been set.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Economy;

/// <summary>Asks the server about countries and teams.</summary>
public sealed class TeamsTestSuite : TestSuite
{
    [Inject] public RegionalService regionalService = null!;
    [Inject] public ITeamSyncService teamSyncService = null!;

    /// <summary>For the tests that <see cref="Init"/> leaves out, since they change the player's team or need one.</summary>
    public string teamId = "";

    [PostConstruct]
    public void Init()
    {
        // The request sits inside the lambda, so registering a test sends nothing yet.
        AddTest(callback => Report(regionalService.GetCountryName(limitedLength: true), callback, static name => $"Country name:{name}"),
            "Get Country", "");
        AddTest(callback => Report(teamSyncService.GetTeamsByName("I"), callback, static teams => string.Join('\n', teams)),
            "Get Teams by name", "");
    }

    /// <summary>
    /// This really changes the membership: a good answer replaces the player's stored team record.
    /// </summary>
    public void JoinTeam(Action<TestCaseResult> callback) => Report(teamSyncService.JoinTeam(teamId), callback, static joined => JsonMapper.ToJson(joined));

    /// <summary>
    /// On failure the message is the last stored team score as text, not the server's error.
    /// </summary>
    public void GetTeam(Action<TestCaseResult> callback) => Report(teamSyncService.GetTeamData(teamId), callback, static team => team.ToString());

    private static void Report<T>(Promise<T> promise, Action<TestCaseResult> callback, Func<T, string> tell) => promise.Then(answer =>
    {
        Log.Info(tell(answer));
        callback(TestCaseResult.Create(TestCaseResultCode.Success, tell(answer)));
    }).Catch(message => callback(TestCaseResult.Create(TestCaseResultCode.Failure, message)));
}
