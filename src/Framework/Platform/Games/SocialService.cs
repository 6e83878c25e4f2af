/*
 * Adapts ISocialService to the static ZVPSocial, which talks to the device. Sign-in and sign-out
 * hand over a lambda that raises the matching event when the answer comes, while scores, progress
 * and screens are passed straight on. It keeps no state but the event subscribers.
 */
using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The game service of the device that the game runs on.</summary>
public sealed class SocialService : ISocialService
{
    public event Action<bool>? onAuthenticateEvent;

    public event Action? onSignOutEvent;

    public bool IsAuthenticated => ZVPSocial.IsSignedIn();

    public string SocialId
    {
        get
        {
            Log.Debug("SocialService::SocialId: ZVP doesn't support socialId");
            return "";
        }
    }

    public void Setup() { }

    public void Init() => Authenticate();

    /// <summary>
    /// Without force, a missing network passes silently, with neither notice nor event. Without a
    /// device bridge the event is raised with false before this returns.
    /// </summary>
    public void Authenticate() => ZVPSocial.SignIn(force: false, success =>
    {
        Log.Info($"SocialService:: Init:: SignIn:: success = {success}");
        onAuthenticateEvent?.Invoke(success);
    });

    /// <summary>
    /// Unlike this sign-in, a sign-out without a network brings up the notice.
    /// </summary>
    public void SignOut() => ZVPSocial.SignOut(() => onSignOutEvent?.Invoke());

    public void ReportProgress(string achievementID, double progress) => ZVPSocial.ReportProgress(achievementID, progress);

    public void ResetAllAchievements() => ZVPSocial.ResetAllAchievements();

    public void SetPlayerScore(string leaderboardId, long score)
    {
        Log.Info($"SocialService::SetPlayerScore: leaderboardId = {leaderboardId}, score = {score}");
        // The arguments change places here: ZVPSocial takes the score first.
        ZVPSocial.SetPlayerScore(score, leaderboardId);
    }

    public void ShowLeaderboard() => ShowLeaderboard(null);

    /// <param name="leaderboardId">None for all.</param>
    public void ShowLeaderboard(string? leaderboardId) => ZVPSocial.ShowLeaderboard(leaderboardId);

    public void ShowAchievements() => ZVPSocial.ShowAchievements();
}
