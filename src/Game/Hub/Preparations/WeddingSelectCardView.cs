using System.Collections;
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

    /// <summary>The chosen one, large.</summary>
    [Setting] public Image shown = null!;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public LumoDressStateModel buttonStateModel { get; set; } = null!;

    private LevelReleases _fresh = null!;

    public static WeddingSelectCardView Create(SceneObject parent) => Create<WeddingSelectCardView>("wedding_popup_selectcard", parent);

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
    }

    private IEnumerator PresentFresh()
    {
        using (LumoMainController.BlockTouch()) yield return _fresh.Present(scroll, m_LevelPos);
    }

    protected override void Mark(WeddingCardItem item)
    {
        base.Mark(item);
        shown.Sprite = Resources.Load<Sprite>(WeddingChoices.Cards.Chosen(item.ItemTag.index).Picture);
        shown.Object.SetActive(true);
        Squash.Play(shown.Object);
    }

    protected override void OnChosen() => FirstWedding.CardChosen();

    protected override void OnPresented() => Squash.Play(shown.Object);

    protected override void OnHide(bool isOk)
    {
        base.OnHide(isOk);
        FirstWedding.CardsLeft(isOk);
    }
}
