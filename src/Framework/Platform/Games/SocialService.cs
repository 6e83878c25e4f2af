using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The game service of the device that the game runs on; where there is no device layer, <see cref="LocalGames"/> serves.</summary>
public sealed class SocialService : ISocialService
{
    public event Action<bool>? onAuthenticateEvent;

    public event Action? onSignOutEvent;

    private static bool IsLocal => DeviceBridge.Current is null;

    public bool IsAuthenticated => IsLocal ? LocalGames.IsSignedIn : ZVPSocial.IsSignedIn();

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

    public void Authenticate()
    {
        if (IsLocal) LocalGames.SignIn(OnSignIn);
        else ZVPSocial.SignIn(force: false, OnSignIn);
    }

    private void OnSignIn(bool success)
    {
        Log.Info($"SocialService:: Init:: SignIn:: success = {success}");
        onAuthenticateEvent?.Invoke(success);
    }

    public void SignOut()
    {
        if (IsLocal) LocalGames.SignOut(() => onSignOutEvent?.Invoke());
        else ZVPSocial.SignOut(() => onSignOutEvent?.Invoke());
    }

    public void ReportProgress(string achievementID, double progress)
    {
        if (IsLocal) LocalGames.ReportProgress(achievementID, progress);
        else ZVPSocial.ReportProgress(achievementID, progress);
    }

    public void ResetAllAchievements()
    {
        if (IsLocal) LocalGames.ResetAllAchievements();
        else ZVPSocial.ResetAllAchievements();
    }

    public void SetPlayerScore(string leaderboardId, long score)
    {
        Log.Info($"SocialService::SetPlayerScore: leaderboardId = {leaderboardId}, score = {score}");
        if (IsLocal) LocalGames.SetPlayerScore(leaderboardId, score);
        else ZVPSocial.SetPlayerScore(score, leaderboardId);
    }

    public void ShowLeaderboard() => ShowLeaderboard(null);

    /// <param name="leaderboardId">None for all.</param>
    public void ShowLeaderboard(string? leaderboardId)
    {
        if (IsLocal) LocalGames.ShowLeaderboard();
        else ZVPSocial.ShowLeaderboard(leaderboardId);
    }

    public void ShowAchievements()
    {
        if (IsLocal) LocalGames.ShowAchievements();
        else ZVPSocial.ShowAchievements();
    }
}
