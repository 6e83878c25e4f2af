using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Chooses where the wedding is; each choice is celebrated at once.</summary>
public sealed class WeddingSelectVenueView : WeddingSelectBaseView<WeddingSelectItemButton>
{
    /// <summary>From the picture's middle to its upper corners, where the paper flies: below the couple's faces.</summary>
    private const float ConfettiAside = 110, ConfettiUp = 90;

    public static WeddingSelectVenueView Create(SceneObject parent) => Create<WeddingSelectVenueView>("wedding_popup_selectvenue", parent);

    protected override void OnChosen()
    {
        GetInParents<OfficePeople>()?.Cheer();
        LumoAudio.PlaySound(GameAudioId.success_2);
        var (panel, middle) = (m_SelectItem!.Object.Parent!, m_SelectItem.Object.Rect!.AnchoredPosition);
        // Over all pictures, not below the next one.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Ui.Place(panel, "Confetti", middle.X + ConfettiAside * side, middle.Y + ConfettiUp, 0, 0)
                .Add<ConfettiBurst>(static c => (c.count, c.speed) = (26, 560));
    }
}
