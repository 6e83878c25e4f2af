namespace Zelvora.Platform;

/// <summary>The game service of the platform: sign-in, achievements, scores.</summary>
public interface ISocialService
{
    /// <summary>Carries whether the player is signed in now.</summary>
    event Action<bool>? onAuthenticateEvent;

    event Action? onSignOutEvent;

    void SignOut();

    /// <summary>Signs in where nobody has to ask the player. There may be no answer, so nobody may wait for it.</summary>
    void Init();

    /// <inheritdoc cref="Init"/>
    void Authenticate();

    /// <param name="progress">In percent.</param>
    void ReportProgress(string achievementID, double progress);

    void ResetAllAchievements();

    void SetPlayerScore(string leaderboardId, long score);

    void ShowLeaderboard();

    void ShowAchievements();

    bool IsAuthenticated { get; }

    /// <summary>The player's id there; empty when the service doesn't tell it.</summary>
    string SocialId { get; }
}
