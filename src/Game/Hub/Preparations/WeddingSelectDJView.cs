/*
 * Plays the chosen band's preview in a loop on the chosen item's own object. Mark passes each
 * choice to ControlMusic, which keeps that object in _playing as the one to silence at the next
 * choice or in OnHide.
 */
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Hub;

/// <summary>Chooses the music; each band plays while it is chosen, and the office's music waits.</summary>
public sealed class WeddingSelectDJView : WeddingSelectBaseView<WeddingSelectItemButton>
{
    private SceneObject? _playing;

    public static WeddingSelectDJView Create(SceneObject parent) => Create<WeddingSelectDJView>("wedding_popup_selectdj", parent);

    protected override void Mark(WeddingSelectItemButton item)
    {
        base.Mark(item);
        ControlMusic(item);
    }

    private void ControlMusic(WeddingSelectItemButton item)
    {
        // Only the first choice pauses the background music. With no choice _playing stays null,
        // and OnHide then resumes nothing.
        if (_playing is null) LumoAudio.PauseBgMusic(true);
        else LumoAudio.StopOnTarget(_playing);
        _playing = item.Object;
        var band = WeddingChoices.Bands.Chosen(item.ItemTag.index);
        LumoAudio.PlayOnTarget(_playing, band.Preview, loop: true);
        GetInParents<OfficePeople>()?.Hear(band);
    }

    protected override void OnHide(bool isOk)
    {
        base.OnHide(isOk);
        if (_playing is null) return;
        LumoAudio.StopOnTarget(_playing);
        LumoAudio.PauseBgMusic(false);
        GetInParents<OfficePeople>()?.Hear(null);
    }
}
