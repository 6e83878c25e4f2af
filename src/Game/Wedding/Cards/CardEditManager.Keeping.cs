namespace Game.Wedding;

/// <summary>The card as the player has filled it outlives the program.</summary>
public sealed partial class CardEditManager
{
    /// <summary>After every change by the player. After a game, only its photographs are.</summary>
    private void Keep()
    {
        ShowState();
        if (m_EditState != EditState.Dance || TaskModule.CurSelectTask?.WeddingData.danced is not { } danced) return;
        TaskModule.Change(() => danced.card = m_EditCardItem.GetTextureList().ConvertAll(p => p is null ? -1 : m_TextureList.IndexOf(p)));
    }

    /// <summary>Lays the photographs where they lay.</summary>
    /// <param name="card">For each place the number of its photograph in the list beside it.</param>
    public void BringBack(List<int> card)
    {
        for (var place = 0; place < Math.Min(card.Count, CardItem.SlotCount); place++)
        {
            if (card[place] < 0 || card[place] >= m_TextureList.Count) continue;
            m_EditCardItem.SetTexture(place, m_TextureList[card[place]]);
            m_DragButtonList[card[place]].Clear();
        }
        ShowState();
    }
}
