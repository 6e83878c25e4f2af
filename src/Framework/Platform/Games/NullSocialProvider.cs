/*
 * Fulfils ISocialService with no service behind it: requests only write a log line, and the
 * properties give fixed values.
 */
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>Nobody ever signs in; what is asked for stands in the log.</summary>
public sealed class NullSocialProvider : ISocialService
{
    /// <summary>
    /// The empty accessors drop each subscriber, so no handler is kept and none is ever called.
    /// </summary>
    public event Action<bool>? onAuthenticateEvent { add { } remove { } }

    public event Action? onSignOutEvent { add { } remove { } }

    /// <summary>
    /// With this fixed at false, a GameServiceButtonView goes to Authenticate and never reaches
    /// Request.
    /// </summary>
    public bool IsAuthenticated => false;

    public string SocialId => "";

    public void Init() => Tell("init called");

    public void Authenticate() => Tell("authenticate user called");

    public void SignOut() => Tell("sign out");

    /// <summary>
    /// Invariant formatting writes 12.5 with a point, whatever the machine's culture.
    /// </summary>
    public void ReportProgress(string achievementID, double progress) =>
        Tell(FormattableString.Invariant($"reporting achievement {achievementID}: {progress}"));

    public void ResetAllAchievements() => Tell("resetting achievements");

    public void SetPlayerScore(string leaderboardId, long score) => Tell($"reporting for leaderboard {leaderboardId}: {score}");

    public void ShowLeaderboard() => Tell("Leaderboard showing");

    public void ShowAchievements() => Tell("Achievements showing");

    private static void Tell(string message) => CoreLogger.LogDebug("NullSocialProvider", message);
}
