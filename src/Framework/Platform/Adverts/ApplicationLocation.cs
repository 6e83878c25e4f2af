/*
 * Keeps one table from names to moments, so that a name gives the same object wherever it is asked
 * for. The constructor is private and NameToEvent is the one way to it, for the fixed moments as
 * well as for names that arrive as text. This is what lets other code compare locations with ==
 * and use them as dictionary keys.
 */
namespace Zelvora.Platform;

/// <summary>A moment of the game at which the device's layer may show something over it. One object a name, compared by identity.</summary>
public sealed class ApplicationLocation
{
    /// <summary>
    /// Must stay above the locations: static fields are set in the order of the text, and
    /// NameToEvent needs this table for the first of them.
    /// </summary>
    private static readonly Dictionary<string, ApplicationLocation> Known = [];

    public static readonly ApplicationLocation AppLoaded = NameToEvent("sessionStart");
    public static readonly ApplicationLocation MoreApps = NameToEvent("moreApps");
    public static readonly ApplicationLocation MoreAppsInSeries = NameToEvent("MoreAppsInSeries");
    public static readonly ApplicationLocation Terminated = NameToEvent("SessionEnded");
    public static readonly ApplicationLocation SceneStart = NameToEvent("SceneStart");
    public static readonly ApplicationLocation SceneEnd = NameToEvent("SceneEnd");
    public static readonly ApplicationLocation FocusGained = NameToEvent("FocusGained");
    public static readonly ApplicationLocation FocusLost = NameToEvent("FocusLost");
    public static readonly ApplicationLocation GameOver = NameToEvent("GameOver");
    public static readonly ApplicationLocation LevelStart = NameToEvent("LevelStart");
    public static readonly ApplicationLocation LevelEnd = NameToEvent("LevelEnd");
    public static readonly ApplicationLocation GameStart = NameToEvent("GameStart");
    public static readonly ApplicationLocation RewardedAds = NameToEvent("RewardedAds");
    public static readonly ApplicationLocation Interstitial = NameToEvent("interstitial");
    public static readonly ApplicationLocation BannerAds = NameToEvent("BannerAds");
    public static readonly ApplicationLocation SceneTransitions = NameToEvent("sceneTransitions");

    private ApplicationLocation(string name) => Name = name;

    public string Name { get; }

    /// <summary>Every location that was asked for so far.</summary>
    public static IReadOnlyCollection<ApplicationLocation> Events => Known.Values;

    /// <summary>
    /// Case counts: "moreApps" finds MoreApps, but "MoreApps" would add a second object that is not
    /// equal to it.
    /// </summary>
    public static ApplicationLocation NameToEvent(string name) =>
        Known.TryGetValue(name, out var known) ? known : Known[name] = new ApplicationLocation(name);

    public override string ToString() => Name;
}
