namespace Zelvora.ZVPlugins;

/// <summary>The device's game service: sign-in, achievements, scores.</summary>
public static class ZVPSocial
{
    /// <param name="force">The player asked for it, and is told when there is no network.</param>
    /// <param name="onSignIn">Never called without a network, so nobody may wait for it.</param>
    public static void SignIn(bool force, Action<bool>? onSignIn) { }

    /// <inheritdoc cref="SignIn"/>
    public static void SignOut(Action? onSignOut) { }

    public static bool IsSignedIn() => false;

    public static bool ShouldShowSignInButton() => false;

    public static void SetPlayerScore(long score, string leaderboardId) { }

    /// <param name="progress">In percent.</param>
    public static void ReportProgress(string achievementId, double progress) { }

    /// <param name="leaderboardId">None for all.</param>
    public static void ShowLeaderboard(string? leaderboardId) { }

    public static void ShowAchievements() { }

    public static void ResetAllAchievements() { }
}
