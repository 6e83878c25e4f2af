using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Leaves the player in peace for a while after each rating, and for good when asked to.</summary>
public sealed class RateUsService : IRateUsService
{
    private const string PREFERENCE_NEVER = "ZVPRateUsNeverShow";
    private const double CoolDown = 3 * 60;

    private bool _neverShow = Preferences.GetInt(PREFERENCE_NEVER) != 0;
    private double _lastDisplayed = double.NegativeInfinity;

    public bool NeverShow => _neverShow || Time.RealNow - _lastDisplayed < CoolDown;

    public bool SmallSatisfactionPointReached() => ShouldShowRateUs();

    public bool LargeSatisfactionPointReached() => ShouldShowRateUs();

    public bool ShouldShowRateUs() => !NeverShow;

    public void SetActive(bool active) { }

    public void Show(bool userAction)
    {
        _lastDisplayed = Time.RealNow;
        ZVPRateUs.Button();
    }

    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction)
    {
        if (result == RateUsDialogResult.Rate) Show(false);
        _neverShow = neverShow;
        if (!neverShow) return;
        Preferences.Set(PREFERENCE_NEVER, 1);
        Preferences.Save();
    }
}
