/*
 * Decides whether the rating question may come up and opens the rating page. Satisfaction points
 * first pass CheckVersion, which clears them for a higher version, and then ShouldShow, which
 * holds the rules. DialogResultEvent takes the player's answer and feeds those rules through
 * neverShow and, by way of Show, lastDisplayed.
 */
using System.Globalization;
using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Leaves the player in peace for a while after each rating, and for good when asked to.</summary>
public sealed class RateUsService : IRateUsService
{
    private const string PREFERENCE_NEVER = "ZVPRateUsNeverShow", PointsKey = "satisfactionPoints", VersionKey = "lastUpdatedVersion";
    private const int satisfactionPointsThreshold = 0;

    /// <summary>In minutes.</summary>
    private const int coolDown = 3;

    private int satisfactionPoints;
    /// <summary>
    /// Read once at construction; afterwards DialogResultEvent keeps it up to date.
    /// </summary>
    private bool neverShow = Preferences.GetInt(PREFERENCE_NEVER) != 0;
    private bool serviceActive = true;

    /// <summary>In seconds of this run.</summary>
    private double lastDisplayed = double.NegativeInfinity;

    public bool NeverShow => !serviceActive || !ShouldShow(resetPoints: true);

    public bool SmallSatisfactionPointReached()
    {
        CheckVersion();
        satisfactionPoints++;
        return ShouldShow(resetPoints: false);
    }

    public bool LargeSatisfactionPointReached()
    {
        CheckVersion();
        // Sets the points instead of adding, so one large moment is enough whatever was counted
        // before.
        satisfactionPoints = satisfactionPointsThreshold + 1;
        return ShouldShow(resetPoints: false);
    }

    /// <summary>
    /// While inactive, &amp;&amp; stops before ShouldShow, so the points aren't reset.
    /// </summary>
    public bool ShouldShowRateUs() => serviceActive && ShouldShow(resetPoints: true);

    public void SetActive(bool active) => serviceActive = active;

    public void Show(bool userAction)
    {
        // The cooldown goes by this field, not by the stored text below, so a new instance starts
        // without one.
        lastDisplayed = Time.RealNow;
        Preferences.Set("lastDisplayed", DateTime.Now.ToString(CultureInfo.InvariantCulture));
        ZVPRateUs.Button();
    }

    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction)
    {
        if (result == RateUsDialogResult.Rate) Show(false);
        // The parameter hides the field of the same name, hence "this".
        this.neverShow = neverShow;
        if (!neverShow) return;
        Preferences.Set(PREFERENCE_NEVER, 1);
        Preferences.Save();
    }

    /// <summary>A new version has to please anew.</summary>
    private void CheckVersion()
    {
        // Versions are compared as numbers without their dots: "1.2.3" becomes 123. On the first
        // run -1 is lower, so the version is stored and the points are cleared.
        var stored = Preferences.GetInt(VersionKey, -1);
        if (stored == -1) Log.Warning("[RateUsService] Warning - Could not parse last version updated by rate us service");
        // A text such as "1.2-beta" is no number and counts as unchanged.
        if (!int.TryParse(Host.Settings.Version.Replace(".", "", StringComparison.Ordinal), NumberStyles.None, CultureInfo.InvariantCulture, out var current)
            || stored >= current) return;
        Preferences.Set(VersionKey, current);
        ResetPoints();
    }

    private void ResetPoints()
    {
        satisfactionPoints = 0;
        Preferences.Set(PointsKey, 0);
    }

    private bool ShouldShow(bool resetPoints)
    {
        if (neverShow) return No("_neverShow = true");
        // After Show at second 100, this refuses until second 280. The initial negative infinity
        // makes the first check pass.
        if (Time.RealNow - lastDisplayed < coolDown * 60) return No("CoolDown is not over");
        if (satisfactionPoints < satisfactionPointsThreshold)
            return No($"_satisfactionPoints '{satisfactionPoints}' < _satisfactionPointsThreshold '{satisfactionPointsThreshold}'");
        // Comes after all refusals, so a refused question costs no points.
        if (resetPoints) ResetPoints();
        return true;
    }

    private static bool No(string why)
    {
        Log.Debug($"ShouldShow return false since {why}");
        return false;
    }
}
