/*
 * Counts as on while the music layer isn't muted; the base class handles clicks and label.
 */
namespace Zelvora.Contexts;

public sealed class MusicToggleButtonView : ToggleButtonView
{
    protected override bool IsOn => !soundManager.IsLayerMuted(SoundLayer.Music);

    protected override string Caption => "MUSIC";

    protected override void Toggle() => ToggleLayer(SoundLayer.Music);
}
