using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.Content;

namespace Game.Hub;

/// <summary>A thank-you card. All are free to choose; each is presented once as new.</summary>
public sealed class WeddingCardItem : WeddingSelectItemButton
{
    [Setting] public DancerButtonState m_ButtonState = null!;

    public DancerButtonState ButtonState => m_ButtonState;

    /// <param name="lockLevel">The card's day.</param>
    public void InitState(LumoDressStateModel stateModel, int lockLevel)
    {
        var key = "card_" + ItemTag.index.Padded(3);
        m_ButtonState.InitState(new LumoLockableItemData { itemId = key, flurryKey = key, lockType = LumoLockType.Level, level = lockLevel }, stateModel);
    }

    public void SetSelectState(bool isSelected) => SetChosen(isSelected);
}
