using Engine;

namespace Game.Hub;

/// <summary>Chooses where the wedding is.</summary>
public sealed class WeddingSelectVenueView : WeddingSelectBaseView<WeddingSelectItemButton>
{
    public static WeddingSelectVenueView Create(SceneObject parent) => Create<WeddingSelectVenueView>("wedding_popup_selectvenue", parent);
}
