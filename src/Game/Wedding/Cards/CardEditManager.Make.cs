/*
 * Builds the editor's tree of scene objects and hands its pieces to one CardEditManager. Make lays
 * shade, list, card place, drag layer and guide over one another in the order of their creation,
 * so a changed order changes what covers what. Most positions here are provisional, since Arrange
 * sets them for the screen and the state. MakePhotograph supplies the inactive template for the
 * card's photographs.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The editor's objects.</summary>
public sealed partial class CardEditManager
{
    /// <summary>Over the room: plum would turn a lawn grey.</summary>
    private static readonly Color Evening = Color.Hex("#6E3F95").WithAlpha(0.7f);

    /// <summary>Of OK while places are empty: the dice outshines it.</summary>
    private static readonly Color Asleep = Color.Hex("#A98BCB").WithAlpha(0.8f);

    /// <summary>Lies over the scene's interface.</summary>
    public static CardEditManager Make(SceneObject canvas)
    {
        var root = Ui.Group(canvas, "Card editor");
        var shade = Ui.Group(root, "Shade");
        // Catches touches, so that none reach the scene's interface beneath.
        shade.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Evening, true));
        // Width, cell and columns hold only until Arrange. The anchors span the left edge from
        // bottom to top: there a height of 0 means the full height, and x counts from that edge.
        var list = Ui.Shelf(root, 0, 0, 400, 768, new Vector2(190), columns: 2);
        (list.Object.Rect!.AnchorMin, list.Object.Rect.AnchorMax) = (Vector2.Zero, new Vector2(0, 1));

        // Arrange moves it to the middle of what the list leaves free: margin 20 and width 600
        // shift it by 310.
        var place = Ui.Place(root, "Place", 0, 0, 0, 0);
        // Below the card: they would lie on the names.
        var stickers = Ui.Place(place, "Stickers", 0, 0, 0, 0);
        // Only this group is scaled; the buttons beside it keep their size.
        var card = Ui.Place(place, "Card", 0, 0, 0, 0);
        var buttons = Ui.Place(place, "Buttons", 0, 0, 0, 0);
        // Leaves 13 of white on each side, which Arrange doesn't count in the card's width.
        Ui.Card(card, "card-white", 0, 0, CardLayout.Size.X + 26, CardLayout.Size.Y + 26);
        var dice = Ui.Round<LumoUINormalButton>(buttons, "CardRandom", "round-lilac", "paper/dice", -85, -14, 108);
        // Shares its centre with OK, whose place it takes while the card has gaps.
        var notYet = Ui.Card(buttons, "round-mint-disabled", 85, -14, 108, 108);
        notYet.Color = Asleep;
        notYet.Object.Add<NotYetButton>();
        Ui.Picture(notYet.Object, "ok", 0, 3, 62, 62).Color = Color.White.WithAlpha(0.5f);
        var ok = Ui.Done(buttons, "CardOk", 85, -14, 122);
        // Isn't a child of the button, so Arrange must set its position again whenever the buttons
        // move.
        ok.stickerPlace = stickers;
        var loading = Ui.Picture(place, "film", 0, 0, 96, 96).Object;
        loading.Add<LumoTransformRotate>();
        loading.SetActive(false);
        var above = Ui.Group(root, "Dragged");
        var guide = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath, root)!;
        guide.Object.SetActive(false);

        var photographs = card.Add<CardEditCardItem>(c => c.m_MakeItemTemplates = MakePhotograph(above));
        return root.Add<CardEditManager>(m =>
        {
            (m.m_EditCardItem, m.m_ButtonRandom, m.m_ButtonOk, m.m_ButtonDisable) = (photographs, dice, ok, notYet.Object);
            m.next = NextBadge.On(ok);
            (m.m_ButtonRoot, m.m_CardPlace, m.m_CardRoot, m.m_DragRoot) = (buttons, place, card, above);
            (m.m_BG, m.m_Loading, m.m_List, m.m_GuideControl) = (shade, loading, list, guide);
        });
    }

    /// <summary>The template of a photograph on the card, with the small copy that follows the finger.</summary>
    private static CardEditMaskItem MakePhotograph(SceneObject parent)
    {
        var root = Ui.Place(parent, "Photograph", 0, 0, 100, 100);
        root.SetActive(false);
        var picture = Ui.Group(root, "Picture").Add<TextureImage>(static i => i.CatchesTouches = true);
        var copy = Ui.Picture(root, "paper/photo", 0, 0, 100, 100).Object;
        // Takes no touches from what lies under the finger.
        var small = Parts.Fill(copy, "Picture").Add<TextureImage>(static i => i.CatchesTouches = false);
        small.Rect.Fill(CardEditMaskItem.Border);
        return root.Add<CardEditMaskItem>(i =>
        {
            (i.m_RawIamge, i.m_DragTrans, i.m_DragRawImage) = (picture, copy, small);
            (i.ButtonKey, i.pressScale) = ("CardPhotograph", new(1.02f));
        });
    }
}
