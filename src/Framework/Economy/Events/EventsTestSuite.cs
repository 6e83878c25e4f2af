/*
 * Registers test cases that enter the player in the running event, fetch its leaderboards and send
 * in a score, all through EventSystemService. Init only describes the cases and their
 * preconditions; the calls happen when a case is run. Registration needs an available event, while
 * the later cases need one that the player already takes part in, so they depend on an earlier
 * registration.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>Takes part in the running event on a real server.</summary>
public sealed class EventsTestSuite : TestSuite
{
    [Inject] public EventSystemService eventSystemService = null!;
    [Inject] public SocialStateModel socialStateModel = null!;
    [Inject] public NetworkCheck networkCheck = null!;

    [PostConstruct]
    public void Init()
    {
        // The conditions are lambdas, so each reads the state at the moment it is evaluated, not
        // the state at Init.
        var network = TestPrecondition.Create(() => networkCheck.HasInternetConnection(), "No Network Connection");
        var available = TestPrecondition.Create(() => eventSystemService.HaveAvailableEvents(), "No Available Events");
        var current = TestPrecondition.Create(() => eventSystemService.HaveCurrentEvents(), "No Current Events");
        var name = TestPrecondition.Create(() => HasName, "Cannot register to an event without a defined player name");

        if (HasName) AddTest(SetPlayerName, "Set Player Name", "");
        AddTest(Register, "Register to Event", "", [network, available, name]);
        // Current is read inside the lambda because it indexes the first event and would throw
        // during Init if there were none.
        AddTest(callback => Report(eventSystemService.GetTopLeaderboard(Current), "Got Top leaderboard:", callback),
            "Get top leaderboard", "", [network, current]);
        AddTest(callback => Report(eventSystemService.GetRankAndNeighbours(Current), "Got Neighbors leaderboard:", callback),
            "Get neighbors leaderboard", "", [network, current]);
        // Only a higher score is stored: 4 becomes 10, but a stored 10 or 25 stays as it is, so a
        // repeated run changes nothing.
        AddTest(_ => eventSystemService.UpdateEventScore(Current, 10), "Update Event Score", "", [network, current]);
    }

    private bool HasName => !string.IsNullOrEmpty(socialStateModel.GetPlayerName());

    /// <summary>Only where the precondition holds.</summary>
    private string Current => eventSystemService.GetCurrentEvents()[0].id;

    private void SetPlayerName(Action<TestCaseResult> callback)
    {
        var name = $"TestUser{Chance.Next(100, 1000)}";
        socialStateModel.SetPlayerName(name);
        callback(TestCaseResult.Create(TestCaseResultCode.Success, $"Set player name: {name}"));
    }

    /// <summary>
    /// GetAvailableEvents gives one event or an empty list; on an empty one the index throws before
    /// any request is sent.
    /// </summary>
    private void Register(Action<TestCaseResult> callback) => eventSystemService.RegisterToEvent(eventSystemService.GetAvailableEvents()[0].id)
        .Then(row => callback(TestCaseResult.Create(TestCaseResultCode.Success, row.ToLogString())))
        .Catch(message => callback(TestCaseResult.Create(TestCaseResultCode.Failure, message)));

    /// <summary>
    /// GetTopLeaderboard also resolves when its request fails, so Success with an empty board
    /// doesn't show that the server answered.
    /// </summary>
    private static void Report(Promise<EventLeaderboardData> board, string title, Action<TestCaseResult> callback) => board
        .Then(got => callback(TestCaseResult.Create(TestCaseResultCode.Success,
            $"{title}\nPlayer Rank::{got.rank}\nLeaderboard data::{got.leaderboardData.ArrayString()}")))
        .Catch(message => callback(TestCaseResult.Create(TestCaseResultCode.Failure, message)));
}
