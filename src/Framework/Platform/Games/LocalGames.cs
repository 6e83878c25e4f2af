using System.Globalization;
using Engine;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>
/// The simulated device's game service: it remembers medals and the best score on this machine, and shows them on cards whose templates
/// the game brings. Whoever signs in is let in.
/// </summary>
public sealed class LocalGames : SimulatedObject
{
    public const string MedalsCard = "GameMedals", ScoreCard = "GameScore";

    private const string MedalKey = "localGames_medal_", GivenKey = "localGames_given_", ScoreKey = "localGames_score_";
    private const double Whole = 100;

    private bool _isSignedIn;

    public LocalGames()
    {
        this["isSignedIn"] = _ => _isSignedIn;
        this["signIn"] = _ => Answer(true, "OnSocialSignInSuccess");
        this["signOut"] = _ => Answer(false, "OnSocialSignOut");
        this["reportProgress"] = static a => ReportProgress((string)a[0]!, (double)a[1]!);
        this["setPlayerScore"] = static a => SetPlayerScore((long)a[0]!, (string)a[1]!);
        this["showAchievements"] = static _ => Show(MedalsCard);
        this["showLeaderboard"] = static _ => Show(ScoreCard);
    }

    public static bool HasMedal(string achievementId) => Preferences.GetFloat(MedalKey + achievementId) >= Whole;

    /// <summary>Those that nobody has handed over to the player yet. From now on they count as handed over.</summary>
    public static List<string> TakeNewMedals(IEnumerable<string> achievementIds)
    {
        var taken = achievementIds.Where(static id => HasMedal(id) && !Preferences.Has(GivenKey + id)).ToList();
        foreach (var id in taken) Preferences.Set(GivenKey + id, 1);
        // Or a lid that is slammed would have them handed over anew.
        if (taken.Count > 0) Preferences.Save();
        return taken;
    }

    public static long BestScore(string leaderboardId) =>
        long.TryParse(Preferences.GetString(ScoreKey + leaderboardId), CultureInfo.InvariantCulture, out var score) ? score : 0;

    private object? Answer(bool isSignedIn, string message)
    {
        _isSignedIn = isSignedIn;
        DeviceMessages.Send(ZVPSceneObject.ObjectName, message);
        return null;
    }

    /// <summary>It never falls. Nothing is written at once: who signs in reports everything anew.</summary>
    private static object? ReportProgress(string achievementId, double progress)
    {
        if (progress > Preferences.GetFloat(MedalKey + achievementId)) Preferences.Set(MedalKey + achievementId, (float)progress);
        return null;
    }

    private static object? SetPlayerScore(long score, string leaderboardId)
    {
        if (score > BestScore(leaderboardId)) Preferences.Set(ScoreKey + leaderboardId, score.ToString(CultureInfo.InvariantCulture));
        return null;
    }

    /// <summary>Over what shows, which can still be seen.</summary>
    private static object? Show(string card)
    {
        if (Resources.Exists<SceneObject>(card))
            IContextApplication.Instance!.ModalityManager.Add(new AppModalHandle(card, IModalMaskType.NonMasked), isOverriding: true, isStacking: true);
        return null;
    }
}
