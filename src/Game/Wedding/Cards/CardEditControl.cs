using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Numbers the places of a card, and takes photographs off it.</summary>
public sealed class CardEditControl : Component
{
    /// <summary>The design whose flowers lie over the middle of its place; its number stands so much higher.</summary>
    private const int RaisedCard = 7;

    private const float RaisedY = 18;

    [Setting] public CardEditDeleteButton? buttonTemplates;
    [Setting] public WGCardNumber numberTemplates = null!;

    private readonly List<CardEditDeleteButton> m_ButtonList = [];
    private readonly List<WGCardNumber> m_NumberList = [];
    private CardMakerItem? m_CardItem;

    public void Init(CardMakerItem? card)
    {
        m_ButtonList.Clear();
        m_NumberList.Clear();
        m_CardItem = card;
        for (var i = 0; i < card?.SlotCount; i++)
        {
            var number = SceneObject.Instantiate(numberTemplates, card.GetImage(i)!.Object);
            number.Transform.LocalPosition = new Vector3(0, card.CardIndex == RaisedCard ? RaisedY : 0, 0);
            number.Transform.LocalScale = Vector3.One;
            number.Object.SetActive(true);
            m_NumberList.Add(number);
        }
    }

    public void OnDeleteTexture(CardEditDeleteButton button)
    {
        m_CardItem?.DeleteTexture(button.ButtonData);
        button.Object.SetActive(false);
        WeddingSignals.WiddingPhotoDeleteSingal.Dispatch();
    }

    /// <summary>Hides the buttons, whatever it is told: only a place with a photograph has something to take off, and its button shows itself.</summary>
    public void SetButtonActive(bool active) => m_ButtonList.ForEach(static button => button.Object.SetActive(false));

    public void SetNumberActive(int index, bool active) => m_NumberList[index].Object.SetActive(active);

    public void SetNumber(int index, int number) => m_NumberList[index].Set(number);
}
