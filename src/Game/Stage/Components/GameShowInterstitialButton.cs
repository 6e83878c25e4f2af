/*
 * Flips the shared debug switch for skipping interstitials and shows the outcome on its label;
 * without god mode the button hides on registering and a click leaves the switch alone.
 */
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>For those who test the game: whether adverts come between scenes.</summary>
public sealed class GameShowInterstitialButton : LumoUINormalButton
{
    private Text? nameText;

    private static LumoDebugSettingsData Switches => LumoDebugSettingsData.Instance;

    protected override void OnRegister()
    {
        base.OnRegister();
        nameText = GetInChildren<Text>(includeInactive: true);
        if (!Switches.IsGodModeEnabled) Object.SetActive(false);
        UpdateName();
    }

    /// <summary>
    /// The switch says skip but the label says show, so a switch that is on reads "false".
    /// </summary>
    private void UpdateName() => nameText?.Content = Switches.IsSkipInterstitialEnabled ? "Show Interstitial:false" : "Show Interstitial:true";

    protected override void OnClick()
    {
        base.OnClick();
        if (!Switches.IsGodModeEnabled) return;
        Switches.IsSkipInterstitialEnabled = !Switches.IsSkipInterstitialEnabled;
        UpdateName();
    }
}
