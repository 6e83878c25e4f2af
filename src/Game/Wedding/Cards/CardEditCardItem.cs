/*
 * Keeps one overlay item for each place of a card, at the same index in the list as the place has
 * on the card. SetCardItem builds the items and has to run first, since drag handlers and
 * photographs go to the items that exist at that moment. SetTexture then switches a place between
 * the card's own picture and the photograph over it.
 */
using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Lays the editor's photographs over the places of a card.</summary>
public sealed class CardEditCardItem : Component
{
    /// <summary>Copied for each place.</summary>
    [Setting] public CardEditMaskItem m_MakeItemTemplates = null!;

    private CardMakerItem m_CardItem = null!;
    private List<CardEditMaskItem> m_ItemList = [];

    public IReadOnlyList<CardEditMaskItem> Items => m_ItemList;

    public void SetCardItem(CardMakerItem card)
    {
        m_CardItem = card;
        m_ItemList = [];
        for (var i = 0; i < card.SlotCount; i++)
        {
            var place = card.GetImage(i)!;
            var item = SceneObject.Instantiate(m_MakeItemTemplates, card.MaskShowRoot);
            item.Transform.Position = place.Transform.Position;
            item.Init(i, place);
            // Hidden until SetTexture gives it a photograph, so the card's own picture shows at
            // first.
            item.Object.SetActive(false);
            m_ItemList.Add(item);
        }
    }

    public void SetDragAction(Action<CardEditMaskItem> start, Action<CardEditMaskItem, Vector3> end)
    {
        // Reaches only the items in the list now; after another SetCardItem the handlers must be
        // set again.
        foreach (var item in m_ItemList) (item.OnDragStartAction, item.OnDragEndAction) = (start, end);
    }

    /// <summary>
    /// Lets callers pass on the -1 of FirstEmpty: setters then do nothing and getters give false or
    /// null.
    /// </summary>
    private bool IsSlot(int index) => index >= 0 && index < m_ItemList.Count;

    /// <summary>None empties the place: the card's own shows again.</summary>
    public void SetTexture(int index, Texture? texture)
    {
        if (!IsSlot(index)) return;
        m_ItemList[index].SetTexture(texture);
        m_ItemList[index].Object.SetActive(texture is not null);
        // The opposite of the line above, so just one of the two shows.
        m_CardItem.SetItemActive(index, texture is null);
    }

    public void PlayPutDown(int index)
    {
        if (IsSlot(index)) m_ItemList[index].PlayPutDown();
    }

    /// <summary>Both the photograph and the card's own place.</summary>
    public void SetTextureShowEnable(int index, bool enable)
    {
        if (!IsSlot(index)) return;
        m_ItemList[index].Object.SetActive(enable);
        // Unlike in SetTexture, both get the same state; the photograph itself stays assigned.
        m_CardItem.SetItemActive(index, enable);
    }

    public bool GetTextureEnable(int index) => IsSlot(index) && m_ItemList[index].IsUsed;

    public Texture? GetTexture(int index) => IsSlot(index) ? m_ItemList[index].RawTexture : null;

    public List<Texture?> GetTextureList() => m_ItemList.ConvertAll(static item => item.RawTexture);

    /// <summary>The first empty place; -1 for none.</summary>
    public int FirstEmpty => m_ItemList.FindIndex(static item => !item.IsUsed);

    /// <summary>Where the guiding hand goes.</summary>
    public Vector3 GetGuidePos() => m_ItemList[0].Transform.Position;

    /// <summary>Frees the photographs on the card.</summary>
    public void ClearTexture()
    {
        m_ItemList.ForEach(static item => item.ClearTexture());
        // With the list empty, no index is a slot until the next SetCardItem.
        m_ItemList = [];
    }
}
