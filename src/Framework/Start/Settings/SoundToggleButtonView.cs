/*
 * Does for the main sound layer, which also carries click sounds, what its base offers.
 */
namespace Zelvora.Contexts;

public sealed class SoundToggleButtonView : ToggleButtonView
{
    protected override bool IsOn => !soundManager.IsLayerMuted(SoundLayer.Main);

    protected override string Caption => "SOUND";

    protected override void Toggle() => ToggleLayer(SoundLayer.Main);
}
