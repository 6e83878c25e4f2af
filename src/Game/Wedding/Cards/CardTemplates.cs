using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The thank-you cards, and what their editor copies.</summary>
internal static class CardTemplates
{
    /// <summary>An empty place of a card.</summary>
    private static readonly Color EmptyPlace = Color.Hex("#E9DCFA");

    /// <summary>Of the list beside it: the evening's own colour, through which no lantern shines like something to take.</summary>
    private static readonly Color EmptyCell = Color.Hex("#63398C");

    public static void Register()
    {
        foreach (var card in WeddingChoices.Cards) Recipes.Register($"card/cardmaker_{card.Number.Padded(3)}", () => MakeCard(card.Number));
        Recipes.Register("cardedit_item", MakeThumbnail);
    }

    /// <summary>From below: the paper, the photographs, what the editor lays over them, flowers and tape, the signature.</summary>
    private static SceneObject MakeCard(int number)
    {
        var layout = CardLayout.ReadAll()[number - 1];
        var name = number.Padded(3);
        var root = new SceneObject($"cardmaker_{name}");
        InterfaceRect.For(root).Size = CardLayout.Size;
        Whole(root, $"card/below_{name}");
        var photographs = Ui.Group(root, "Photographs");
        var places = layout.photos.ConvertAll(p => Ui.Place(photographs, "Place", p[0], p[1], p[2], p[3])
            .Add<TextureImage>(static i => (i.Color, i.CatchesTouches) = (EmptyPlace, false)));
        var masks = Ui.Group(root, "Masks");
        Whole(root, $"card/above_{name}");
        var lines = layout.texts.ConvertAll(t =>
        {
            var line = Ui.Label(root, "", t[0], t[1], t[2], t[3], t[4]);
            (line.Color, line.Wraps, line.HasMarks, line.SmallestSize) = (Color.Hex(layout.colour), false, false, 16);
            return line;
        });
        return root.Add<CardMakerItem>(c =>
            (c.m_RawImageArray, c.m_SignatureList, c.m_SingatureType, c.m_MaskRoot) = (places, lines, layout.signature, masks)).Object;
    }

    private static void Whole(SceneObject card, string picture) => Ui.Picture(card, picture, 0, 0, CardLayout.Size.X, CardLayout.Size.Y);

    /// <summary>A photographic print in its cell; where it is missing, a pale frame waits for it.</summary>
    private static SceneObject MakeThumbnail()
    {
        var root = new SceneObject("cardedit_item");
        InterfaceRect.For(root).Size = new(190);
        var empty = Ui.Place(root, "Empty", 0, 0, 172, 172);
        var calm = Parts.Fill(empty, "Calm").Add<Image>(static i => (i.Color, i.CatchesTouches) = (EmptyCell, false));
        calm.Rect.Fill(5);
        Parts.Fill(empty, "Outline").Add<Image>(static i => (i.Sprite, i.CatchesTouches) = (Resources.Load<Sprite>("paper/photo-place"), false));
        var icon = Ui.Picture(empty, "heart-empty", 0, 0, 120, 120);
        icon.Color = Color.White.WithAlpha(0.14f);
        var print = Ui.Card(root, "paper/photo", 0, 0, 172, 172).Object;
        var picture = Parts.Fill(print, "Picture").Add<TextureImage>(static i => i.CatchesTouches = false);
        picture.Rect.Fill(9);
        return root.Add<CardEditDragButton>(b =>
        {
            (b.m_EmptyBG, b.m_GreyIcon, b.m_DragTrans, b.m_RawIamge) = (empty, icon.Object, print, picture);
            (b.ButtonKey, b.m_DefaultDragType, b.MaxAngel, b.clickAudio) = ("CardThumbnail", DragMoveType.Horizontal, 60, GameAudioId.button_click_12);
        }).Object;
    }
}
