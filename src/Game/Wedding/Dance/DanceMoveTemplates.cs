/*
 * Builds the picker and the card of a single move, and enters both in Recipes under the paths that
 * their Create methods instantiate. MakePicker joins the list, the places and the buttons and
 * hands them to ContestStepControl, which later fills the list with one card for each move. The
 * order in which children are made matters throughout, as later ones are drawn over earlier ones.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>
/// The picker of moves. The dance's places lie above, the list below, so that the couple is seen between them while it shows a move.
/// </summary>
internal static class DanceMoveTemplates
{
    /// <summary>
    /// The dance is full when all of m_SelectedList is, so this is also its length. The centres lie
    /// at -218, -100, 18 and 136; a fifth at 254 would run into the Go button, which begins at 210.
    /// </summary>
    private const int Places = 4;
    /// <summary>
    /// PlacesHeight is the way from the screen's top edge down to the middle of the row, not the
    /// height of anything.
    /// </summary>
    private const float PlaceSize = 104, PlacesHeight = 74, MoveSize = 138, ListHeight = 168, ListMargin = 12, PlacesMargin = 14;

    /// <summary>Between the list and the places, as <see cref="GroupFrame"/> counts.</summary>
    public const float ListEdge = (ListHeight + ListMargin) / HalfScreen - 1, PlacesEdge = 1 - (PlacesHeight + PlaceSize / 2 + PlacesMargin) / HalfScreen;
    /// <summary>
    /// Makes the edges run from -1 at the bottom to 1 at the top: ListEdge is 180 / 384 - 1, about
    /// -0.53, and PlacesEdge 1 - 140 / 384, about 0.64.
    /// </summary>
    private const float HalfScreen = 384;

    public static void Register()
    {
        Recipes.Register(ContestStepControl.TemplatePath, MakePicker);
        Recipes.Register(ContestStepItem.TemplatePath, MakeMove);
    }

    private static SceneObject MakePicker()
    {
        var root = new SceneObject("Moves");
        InterfaceRect.For(root).Fill();
        var list = MakeList(root, out var rest);
        var above = Ui.Group(root, "Dragged");
        var row = Ui.Place(root, "Places", 0, -PlacesHeight, 10, 10).Pin(0.5f, 1);
        Ui.Card(row, "panel-cream", 25, 0, 644, PlaceSize + 2 * PlacesMargin);
        var places = Enumerable.Range(0, Places).Select(i => MakePlace(row, above, -218 + i * 118)).ToList();
        // MakePlace needed this group earlier; now it moves past the list and the row, so that a
        // lifted picture is drawn over both.
        above.Transform.SiblingIndex = root.ChildCount - 1;
        var petals = Ui.Picture(row, "halo", 272, 0, 176, 176).Object;
        // NotYetButton sits on the same object, and ContestStepGoButton enables just one of the
        // two at a time.
        var go = Ui.Button<ContestStepGoButton>(row, "Go", "dance/go", 272, 0, 124, 124);
        (go.m_IconEnable, go.m_IconDisable, go.petals) = (Resources.Load<Sprite>("dance/go")!, Resources.Load<Sprite>("dance/go-disabled")!, petals);
        (go.startAutomatically, go.notYet, go.clickAudio) = (false, go.Object.Add<NotYetButton>(), GameAudioId.button_click_21);
        go.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_dance_gobutton);
        var back = Ui.Round(root, "Back", "round-sky", "back", 74, -74, 96);
        back.Object.Pin(0, 1);
        return root.Add<ContestStepControl>(c =>
        {
            (c.m_BackButton, c.m_GoButton, c.m_SelectRoot, c.m_SelectedList) = (back, go, row, places);
            (c.m_ScrollControl, c.m_LevelTrans) = (list, rest);
        }).Object;
    }

    /// <summary>As wide as the screen.</summary>
    private static LumoScrollControl MakeList(SceneObject root, out SceneObject rest)
    {
        var paper = Ui.Card(root, "panel-cream", 0, 0, 0, 0);
        (paper.Rect.AnchorMin, paper.Rect.AnchorMax) = (Vector2.Zero, new Vector2(1, 0));
        // Anchored along the bottom edge, the paper runs from 12 to 180 above it, 24 in from
        // either side.
        paper.Rect.SetOffsets(new Vector2(24, ListMargin), new Vector2(-24, ListMargin + ListHeight));
        // The zero size is replaced by the next statement: 14 off top and bottom leave 140 of the
        // 168 for moves of 138.
        var list = Ui.Shelf(paper.Object, 0, 0, 0, 0, new Vector2(MoveSize));
        // The fading side stays out of the paper's round corners.
        InterfaceRect.For(list.Object).Fill().SetOffsets(new Vector2(14), new Vector2(-24, -14));
        list.m_ScrollRect.Window!.Get<Image>()!.CatchesTouches = true;
        // The last move leaves the fading side when the row has come to its end.
        list.m_GridGroup.Padding = new Padding(16, 48, 0, 0);
        // Wide enough that the pictures don't crowd below the couple, and that one is always cut off: there are more.
        list.m_GridGroup.Spacing = new Vector2(32);
        Ui.FadeSides(list.m_ScrollRect.Window, Color.Hex("#FFF6EC"), new(0, 16), new(0, 56));
        rest = Ui.Place(paper.Object, "News rest here", -110, 0, 10, 10).Pin(1, 0.5f);
        return list;
    }

    private static ContestStepSelectItem MakePlace(SceneObject row, SceneObject above, float x)
    {
        var button = Ui.Button<ContestStepSelectItem>(row, "Place", "dance/slot", x, 0, PlaceSize, PlaceSize);
        button.clickAudio = GameAudioId.button_click_09;
        button.Object.Add<DropPlace>(static p => p.Room = 8);
        // This holder is what gets dragged, while SetStepData scales the icon in it, so the bounce
        // and the finger work on different objects.
        var picture = Ui.Place(button.Object, "Picture", 0, 0, 92, 92);
        var icon = Ui.Picture(picture, "dancestep/classical_01", 0, 0, 92, 92);
        var note = Ui.Picture(button.Object, "dance/beat", -41, 41, 36, 38);
        button.m_SelectState = note.Object.Add<ContestStepSelectState>(s =>
            (s.m_Icon, s.m_SpreiteNormal, s.m_SpriteSelect) = (note, Resources.Load<Sprite>("dance/beat")!, Resources.Load<Sprite>("dance/beat-on")!));
        var clear = Ui.Picture(button.Object, "badge-pink", 41, -41, 42, 42).Object;
        Ui.Picture(clear, "close", 0, 2, 24, 24);
        (button.m_DragTrans, button.m_DragRoot, button.m_ClearButton) = (picture, above, clear);
        (button.m_ImageIcon, button.m_ImageBg) = (icon, button.Object.Get<Image>()!);
        (button.m_SpriteSelect, button.m_SpriteUnslect) = (Resources.Load<Sprite>("dance/slot-filled")!, Resources.Load<Sprite>("dance/slot")!);
        return button;
    }

    private static SceneObject MakeMove()
    {
        var root = new SceneObject("Move");
        InterfaceRect.For(root).Size = new Vector2(MoveSize);
        var paper = Ui.Card(root, "dance/move", 0, 0, MoveSize, MoveSize);
        // Lies between paper and picture, so what fills is seen as a rim of (138 - 124) / 2 = 7
        // around the move.
        var progress = Ui.Picture(root, "dance/slot-filled", 0, 0, MoveSize, MoveSize);
        (progress.Fill, progress.FillAmount) = (Fill.Radial, 0);
        var standby = Ui.Place(root, "Standby", 0, 0, 124, 124);
        // As large as the icon and right below it, so the picture seems to leave the card while
        // the icon stays.
        var dragged = Ui.Picture(standby, "dancestep/classical_01", 0, 0, 124, 124);
        dragged.Object.SetActive(false);
        var icon = Ui.Picture(root, "dancestep/classical_01", 0, 0, 124, 124);
        var news = DanceChoiceTemplates.MakeNews(root, icon.Object);
        // SetUseEnable gives this to paper and icon, and null to bring back their usual look.
        var grey = new Material("Interface");
        grey.SetFloat("_Grey", 0.9f);
        return root.Add<ContestStepItem>(i =>
        {
            (i.m_MainImage, i.m_Icon, i.m_DragIcon, i.m_StandbyRoot, i.m_DragTrans) = (paper, icon, dragged, standby, dragged.Object);
            (i.m_Progress, i.m_StateControl, i.m_GreyMat, i.m_GreyArray) = (progress, news, grey, [paper, icon]);
            // The place for it may lie at the other end of the row.
            (i.m_DefaultDragType, i.MaxAngel) = (DragMoveType.Vertical, 25);
            (i.m_EnableBackAnimation, i.clickAudio) = (true, GameAudioId.button_click_09);
        }).Object;
    }
}
