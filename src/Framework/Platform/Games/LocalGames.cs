using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Platform;

/// <summary>
/// The game service of a machine that has none of its own: it remembers medals and the best score here, and shows them on cards of the
/// game. Whoever signs in is let in. The layers above bring the cards' templates.
/// </summary>
public static class LocalGames
{
    public const string MedalsCard = "GameMedals", ScoreCard = "GameScore";

    private const string MedalKey = "localGames_medal_", ScoreKey = "localGames_score_", Names = "localGames_names";
    private const double Whole = 100;

    static LocalGames() => Host.OnReset(static () => IsSignedIn = false);

    public static bool IsSignedIn { get; private set; }

    /// <summary>Answers between frames, never inside this call.</summary>
    public static void SignIn(Action<bool>? answer) => MainThread.Post(() =>
    {
        IsSignedIn = true;
        answer?.Invoke(true);
    });

    /// <inheritdoc cref="SignIn"/>
    public static void SignOut(Action? answer) => MainThread.Post(() =>
    {
        IsSignedIn = false;
        answer?.Invoke();
    });

    public static bool HasMedal(string achievementId) => Preferences.GetFloat(MedalKey + achievementId) >= Whole;

    /// <param name="progress">In percent; it never falls.</param>
    public static void ReportProgress(string achievementId, double progress)
    {
        var key = MedalKey + achievementId;
        if (achievementId.Length == 0 || progress <= Preferences.GetFloat(key)) return;
        if (!Preferences.Has(key)) Preferences.Set(Names, Preferences.GetString(Names) + achievementId + "\n");
        Preferences.Set(key, (float)progress);
    }

    public static void ResetAllAchievements()
    {
        foreach (var name in Preferences.GetString(Names).Split('\n', StringSplitOptions.RemoveEmptyEntries)) Preferences.Delete(MedalKey + name);
        Preferences.Delete(Names);
    }

    public static long BestScore(string leaderboardId) =>
        long.TryParse(Preferences.GetString(ScoreKey + leaderboardId), System.Globalization.CultureInfo.InvariantCulture, out var score) ? score : 0;

    public static void SetPlayerScore(string leaderboardId, long score)
    {
        if (leaderboardId.Length > 0 && score > BestScore(leaderboardId)) Preferences.Set(ScoreKey + leaderboardId, FormattableString.Invariant($"{score}"));
    }

    public static void ShowAchievements() => Show(MedalsCard);

    public static void ShowLeaderboard() => Show(ScoreCard);

    /// <summary>Over what shows, which can still be seen.</summary>
    private static void Show(string card)
    {
        if (Resources.Exists<SceneObject>(card))
            GameApplication.Instance!.ModalityManager.Add(new AppModalHandle(card, IModalMaskType.NonMasked), isOverriding: true, isStacking: true);
    }
}
