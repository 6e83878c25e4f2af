/*
 * Keeps its state in SettingsStateModel, not in a sound layer, so it plays the click itself,
 * whether vibration goes on or off.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Contexts;

public sealed class VibrationToggleButtonView : ToggleButtonView
{
    [Inject] public SettingsStateModel settingsStateModel = null!;

    protected override bool IsOn => settingsStateModel.VibrationOn();

    protected override string Caption => "VIBRATE";

    protected override void Toggle()
    {
        PlayClick(SoundLayer.Main);
        settingsStateModel.ToogleVibration();
    }
}
