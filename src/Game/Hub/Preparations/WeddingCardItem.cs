using Engine;
using Game.Jobs;

namespace Game.Hub;

/// <summary>A thank-you card. All are free to choose; each is presented once as new, under the day it belongs to.</summary>
public sealed class WeddingCardItem : WeddingSelectItemButton
{
    [Setting] public SceneObject dayLabel = null!;

    /// <summary>By which the player's record remembers that it was presented.</summary>
    public string Key => "card_" + tagIndex.Padded(3);
}
