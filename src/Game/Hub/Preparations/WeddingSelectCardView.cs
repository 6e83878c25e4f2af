using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>Chooses the thank-you card from a shelf; cards that the player hasn't seen yet are presented first.</summary>
public sealed class WeddingSelectCardView : WeddingSelectBaseView<WeddingCardItem>
{
    [Setting] public ScrollView scroll = null!;

    /// <summary>Where the last new card comes to rest.</summary>
    [Setting] public SceneObject m_LevelPos = null!;

    /// <summary>Of the <see cref="SlidingView.showpiece"/>: the chosen card lies here as it will be, with the couple on it.</summary>
    [Setting] public SceneObject paper = null!;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public LumoDressStateModel buttonStateModel { get; set; } = null!;
    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;

    private LevelReleases _fresh = null!;
    private CouplePhotographs? _photographs;
    private CardMakerItem? _card;

    public static WeddingSelectCardView Create(SceneObject parent) => Create<WeddingSelectCardView>("wedding_popup_selectcard", parent);

    /// <summary>In the middle of the last row: below it the hand hides neither cards nor faces.</summary>
    protected override WeddingCardItem Example => items[^2];

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _fresh = new LevelReleases(SaveModule);
        foreach (var card in items)
        {
            card.InitState(buttonStateModel, WeddingChoices.Cards.Chosen(card.ItemTag.index).Day);
            _fresh.Check(card.ButtonState, card.ButtonState.StateData);
        }
    }

    protected override void OnShow()
    {
        base.OnShow();
        FirstWedding.CardsShown();
        StartRoutine(PresentFresh());
        if (Photographs is { } photographs) StartRoutine(photographs.TakeAll());
    }

    private IEnumerator PresentFresh()
    {
        using (LumoMainController.BlockTouch()) yield return _fresh.Present(scroll, m_LevelPos);
    }

    protected override void Mark(WeddingCardItem item)
    {
        base.Mark(item);
        showpiece!.SetActive(true);
        Show(item.ItemTag.index);
        Squash.Play(showpiece!);
    }

    private CouplePhotographs? Photographs => _photographs ??= CoupleControl is { Girl: { } her, Boy: { } him } ? new CouplePhotographs(her, him) : null;

    private void Show(int number)
    {
        if (_card is not null) SceneObject.Destroy(_card.Object);
        _card = CardMakerItem.Create(number, paper);
        _card.Transform.LocalScale = new Vector3(paper.Rect!.Size.X / CardLayout.Size.X);
        _card.SetSingature(Job.CustomerKey, CardLayout.DateOf(DateTime.Now));
        if (Photographs is { } photographs) _card.StartRoutine(photographs.Fill(_card));
    }

    protected override void OnChosen() => FirstWedding.CardChosen();

    protected override void OnHide(bool isOk)
    {
        base.OnHide(isOk);
        FirstWedding.CardsLeft(isOk);
    }
}
