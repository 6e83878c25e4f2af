/*
 * Registers manual checks of the social service with the test suite. Init runs after injection,
 * since it reads both injected services, and Add wraps each native call in a test. A call's effect
 * can't be read back, so each test ends as Inconclusive with the text that a person compares with
 * the screen.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>What the device shows by itself, only somebody before it can tell.</summary>
public sealed class SocialTestSuite : TestSuite
{
    [Inject] public ISocialService socialService = null!;
    [Inject] public NetworkCheck networkCheck = null!;

    [PostConstruct]
    public void Init()
    {
        // Read once, so all three tests keep this answer even if the connection changes later.
        var isConnected = networkCheck.HasInternetConnection();
        Add($"Connect to {(OperatingSystem.IsAndroid() ? "GooglePlay" : "Game Center")}", socialService.Init, "Expecting user to see native UI notifying of connection");
        Add("Show Leaderboard", socialService.ShowLeaderboard, "Expecting user to see native UI popup");
        Add("Show Achievements", socialService.ShowAchievements, "Expecting user to see native UI popup");

        void Add(string description, Action test, string expected) => AddTest(callback =>
        {
            // An exception here keeps the callback from being reached.
            test();
            callback(TestCaseResult.Create(TestCaseResultCode.Inconclusive, expected));
        }, description, "", isConnected, "No network connection");
    }
}
