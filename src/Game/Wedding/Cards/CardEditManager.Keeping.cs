using Engine;

namespace Game.Wedding;

/// <summary>The card as the player has filled it outlives the program. Its photographs go by their numbers: first those of the dance, then the game's.</summary>
public sealed partial class CardEditManager
{
    /// <summary>Those of the dance, also while the game's are offered.</summary>
    private List<Texture> _danced = [];

    /// <summary>After every change by the player.</summary>
    private void Keep()
    {
        ShowState();
        if (TaskModule.CurSelectTask?.WeddingData.danced is not { } danced) return;
        var numbered = Numbered;
        var card = m_EditCardItem.GetTextureList().ConvertAll(p => p is null ? -1 : numbered.IndexOf(p));
        TaskModule.Change(() =>
        {
            if (m_EditState == EditState.Dance) danced.card = card;
            else danced.cardAfterGame = card;
        });
    }

    private List<Texture> Numbered => m_EditState == EditState.Dance ? m_TextureList : [.. _danced, .. m_TextureList];

    /// <summary>Lays the photographs where they lay; what they push off the card goes to the list.</summary>
    /// <param name="card">For each place the number of its photograph.</param>
    public void BringBack(List<int> card)
    {
        if (card.Count == 0) return;
        var (numbered, before) = (Numbered, m_EditCardItem.GetTextureList());
        var after = before.Select((p, place) => place < card.Count ? numbered.ElementAtOrDefault(card[place]) : null).ToList();
        var waiting = new Queue<Texture>(before.OfType<Texture>().Where(p => !after.Contains(p)));
        for (var place = 0; place < after.Count; place++) m_EditCardItem.SetTexture(place, after[place]);
        foreach (var thumbnail in m_DragButtonList.Where(t => after.Contains(t.EditTexture))) thumbnail.SetTexture(waiting.TryDequeue(out var p) ? p : null);
        ShowState();
    }
}
