using Engine;

namespace Game.Wedding;

/// <summary>How many photographs a card still needs.</summary>
public sealed class CardMakerNumber : Component
{
    [Setting] public Text m_Text = null!;

    /// <summary>0 hides it.</summary>
    public void SetCount(int count) => m_Text.ShowCount(Object, count);
}
