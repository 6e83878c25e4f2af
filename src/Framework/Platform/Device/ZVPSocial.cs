/*
 * Passes the game's sign-in, score, achievement and leaderboard requests to the device through one
 * DeviceService. Sign-in and sign-out are answered later: the caller's callback is parked in a
 * static field until AnswerSignIn or AnswerSignOut takes it out and calls it. The network is
 * checked before either request, and a missing connection can bring up a notice instead. A host
 * reset drops both parked callbacks.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The device's game service: sign-in, achievements, scores.</summary>
public static class ZVPSocial
{
    private static readonly DeviceService Service = new(nameof(ZVPSocial), "getSocial");
    /// <summary>
    /// Holds a single callback: a second sign-in before the answer replaces the first one's.
    /// </summary>
    private static Action<bool>? _onSignIn;
    private static Action? _onSignOut;

    static ZVPSocial() => Host.OnReset(static () => (_onSignIn, _onSignOut) = (null, null));

    /// <param name="force">The player asked for it, and is told when there is no network.</param>
    /// <param name="onSignIn">Never called without a network, so nobody may wait for it.</param>
    public static void SignIn(bool force, Action<bool>? onSignIn)
    {
        // Without a device bridge no answer could come later, so the caller gets false within this
        // call.
        if (DeviceBridge.Current is null) onSignIn?.Invoke(false);
        else if (ZVPCore.IsConnectedToTheInternet())
        {
            // Stored before the call, so that an answer arriving during it already finds the
            // callback.
            _onSignIn = onSignIn;
            Service.Call("signIn", force);
        }
        else if (force) ShowNotConnected();
    }

    /// <param name="onSignOut">Never called without a network, so nobody may wait for it.</param>
    public static void SignOut(Action? onSignOut)
    {
        if (DeviceBridge.Current is null) onSignOut?.Invoke();
        else if (ZVPCore.IsConnectedToTheInternet())
        {
            _onSignOut = onSignOut;
            Service.Call("signOut");
        }
        else ShowNotConnected();
    }

    public static bool IsSignedIn() => Service.Call<bool>("isSignedIn");

    public static bool ShouldShowSignInButton() => Service.Call<bool>("shouldShowSignInButton");

    public static void SetPlayerScore(long score, string leaderboardId) => Service.Call("setPlayerScore", score, leaderboardId);

    /// <param name="progress">In percent.</param>
    public static void ReportProgress(string achievementId, double progress) => Service.Call("reportProgress", achievementId, progress);

    /// <param name="leaderboardId">None for all.</param>
    public static void ShowLeaderboard(string? leaderboardId)
    {
        if (CanShow) Service.Call("showLeaderboard", leaderboardId);
        else ShowNotConnected();
    }

    public static void ShowAchievements()
    {
        if (CanShow) Service.Call("showAchievements");
        else ShowNotConnected();
    }

    public static void ResetAllAchievements() => Log.Debug("ZVPSocial::AndroidImpl: ResetAllAchievements not implemented.");

    /// <summary>
    /// Offline, a signed-in player may still open the screens; the device is asked only when the
    /// network check fails.
    /// </summary>
    private static bool CanShow => ZVPCore.IsConnectedToTheInternet() || IsSignedIn();

    private static void ShowNotConnected()
    {
        if (Resources.Load<SceneObject>("SocialNotConnectedCanvas") is { } notice) SceneObject.Instantiate(notice);
    }

    internal static void AnswerSignIn(bool success)
    {
        // The field is emptied before the callback runs, so a callback that signs in again keeps
        // its new entry, and a repeated answer calls nobody.
        var answer = _onSignIn;
        _onSignIn = null;
        answer?.Invoke(success);
    }

    internal static void AnswerSignOut()
    {
        var answer = _onSignOut;
        _onSignOut = null;
        answer?.Invoke();
    }
}
