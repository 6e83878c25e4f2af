using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The photo album: a book with the thank-you cards of all weddings, the oldest first. A card that is touched is shown large.</summary>
public sealed class AlbumPopupControl : FlyingPopup
{
    private const string Next = "AlbumNext", Back = "AlbumBack";

    [Setting] public AlbumBook _itemRoot = null!;
    [Setting] public CardImageControl _cardImageControl = null!;

    /// <summary>So many places there are at least; those without a card wait for one.</summary>
    [Setting] public int _minNum = 6;

    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _itemRoot.OnCardEvent += ShowCard;
        _itemRoot.Open(GameSaveModule.CardData.cardDataList, _minNum);
    }

    protected override IEnumerator ShowNews()
    {
        yield break;
    }

    public void ShowCard(CardItemData data, SceneObject target) => _cardImageControl.Show(data, target);

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not (Next or Back)) return false;
        _itemRoot.Turn(buttonName == Next ? 1 : -1);
        return true;
    }

    /// <summary>The large card goes first, then the album.</summary>
    protected override bool OnBackButtonPress()
    {
        if (!_cardImageControl.ShowCard) return base.OnBackButtonPress();
        if (LumoMainController.Instance.TouchEnable) _cardImageControl.Close();
        return true;
    }
}
