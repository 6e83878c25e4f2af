/*
 * Registers builders for the album pop-up, its three kinds of cells and the finished card.
 * MakeAlbum puts the pop-up together from MakeBook and MakeLarge; the cells are made later, when
 * AlbumBook asks for them by name. Apart from MakeFlowers, which needs no component, a builder
 * makes its objects first and adds the component that steers them last, because that one holds
 * references to them.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>The album's book, its cells, and the finished card in the office.</summary>
internal static class AlbumTemplates
{
    /// <summary>
    /// The print is 300 by 248. As MakeCell lifts the picture by 9, 10 units stay free above it and
    /// 28 below, where number and rating go.
    /// </summary>
    private const float CardWidth = 280, CardHeight = 210, PrintWidth = CardWidth + 20, PrintHeight = CardHeight + 38;

    /// <summary>
    /// AlbumItem takes the card's number, from 1, modulo the length: card 1 gets pink, card 5 mint.
    /// A new order changes the tape of cards already in the album.
    /// </summary>
    private static readonly string[] Tapes = ["paper/tape-mint", "paper/tape-pink", "paper/tape-sun", "paper/tape-sky", "paper/tape-lilac"];

    /// <summary>
    /// Chosen by the place's index, from 0, modulo the length: index 4 shows the gift, index 6 the
    /// rings again.
    /// </summary>
    private static readonly string[] Dreams = ["paper/rings", "paper/dove", "paper/cake", "paper/posy", "paper/gift", "paper/balloon"];

    public static void Register()
    {
        Recipes.Register("Album", MakeAlbum);
        // This name and the next two must match those that AlbumItem and AlbumBook ask for.
        Recipes.Register("Albumitem", MakeCell);
        Recipes.Register("empty", MakeEmpty);
        Recipes.Register("AlbumFlowers", MakeFlowers);
        Recipes.Register("wedding_card_show", MakeShow);
    }

    private static SceneObject MakeAlbum()
    {
        var root = new SceneObject("Album");
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.38f));
        root.Add<AppModalView>();
        // The album on the office's desk.
        var start = Ui.Place(root, "Start", -330, 104, 0, 0).Pin(0.5f, 0);
        var content = Ui.Group(root, "Content");
        // In the corners: a wide window has room beside the book, a narrow one below it.
        var next = Ui.Round(content, "AlbumNext", "round-pink", "next", -70, 64, 96).Object.Pin(1, 0);
        var back = Ui.Round(content, "AlbumBack", "round-pink", "back", 70, 64, 96).Object.Pin(0, 0);
        var book = MakeBook(content, next, back);
        // MakeBook needs the buttons, so they are made before the book; moved to the end of the
        // children, they lie in front of it again.
        next.Transform.SiblingIndex = back.Transform.SiblingIndex = content.ChildCount - 1;
        Ui.Round(content, "", "round-sky", "close", -70, -70, 96).WithId(LumoUIButtonID.Popup_Close).Object.Pin(1, 1);
        // Under the root and not under the content, so that it lies over the whole album and is no
        // part of what m_ScaleParent holds.
        var large = MakeLarge(root);
        return root.Add<AlbumPopupControl>(p =>
        {
            (p.m_ScaleParent, p.m_PopupKey, p.startPos) = (content, "Album", start);
            (p._itemRoot, p._cardImageControl) = (book, large);
        }).Object;
    }

    private static AlbumBook MakeBook(SceneObject content, SceneObject next, SceneObject back)
    {
        // AlbumBook scales this object to fit the window, and paper, pages, petal and leaf go with
        // it. Positions inside are therefore in the book's own units.
        var book = Ui.Place(content, "Book", 0, 40, 1080, 720);
        var paper = Ui.Card(book, "album/book", 0, 0, 1080, 720).Object;
        // The pressed flowers belong to the paper and not to the pages, where cells come and go;
        // cards lie over them.
        Ui.Picture(paper, "paper/pressed-rose", -404, -38, 76, 76);
        Ui.Picture(paper, "paper/pressed-leaf", -50, -256, 84, 84);
        Ui.Picture(paper, "paper/pressed-violet", 404, -30, 66, 66);
        Ui.Picture(paper, "paper/pressed-daisy", 52, -38, 70, 70);
        var pages = Ui.Place(book, "Pages", 0, 0, 1080, 720);
        // Made after the pages, so that it falls in front of the cards; hidden until a page turns.
        var petal = Ui.Picture(book, "fly-petal", 0, 0, 34, 34);
        petal.Color = Color.Hex("#F0789F");
        petal.Object.SetActive(false);
        // It is as large as the book and in front of it, so it must let touches through to the
        // cards.
        var leaf = Ui.Place(book, "Leaf", 0, 0, 1080, 720).Add<BookLeaf>(l => (l.book, l.CatchesTouches) = (paper, false));
        leaf.Object.SetActive(false);
        return book.Add<AlbumBook>(b => (b.pages, b.petal, b.leaf, b.nextButton, b.backButton) = (pages, petal, leaf, next, back));
    }

    /// <summary>A print with room below the picture for number and rating, held by a strip of tape.</summary>
    private static SceneObject MakeCell()
    {
        var root = new SceneObject("Albumitem");
        InterfaceRect.For(root).Size = new(PrintWidth, PrintHeight);
        // The whole print is the button; the picture on it catches no touches, so that those reach
        // the button too.
        var print = Ui.Button<LumoUINormalButton>(root, "AlbumCard", "paper/photo-written", 0, 0, PrintWidth, PrintHeight);
        print.clickAudio = GameAudioId.button_click_12;
        var picture = Ui.Place(print.Object, "Card", 0, 9, CardWidth, CardHeight).Add<TextureImage>(static i => (i.Color, i.CatchesTouches) = (Color.White, false));
        var number = Ui.Label(print.Object, "", -120, -108, 44, 30, 22);
        var word = Ui.Label(print.Object, "", -34, -108, 140, 30, 20);
        var rating = Ui.Picture(print.Object, "rating_good", 122, -105, 68, 54);
        rating.KeepsShape = true;
        // A child of the root, made after the print, so it lies across the edge: it reaches from
        // 102 to 136, and the print ends at 124.
        var tape = Ui.Picture(root, Tapes[0], 30, 119, 90, 34);
        tape.Transform.LocalEuler = new Vector3(0, 0, 3);
        return root.Add<AlbumItem>(i =>
        {
            (i._mainImage, i._evaluateTip, i._cardButton, i._itemIndex, i.m_ResultText) = (picture, rating, print, number, word);
            (i.tape, i.tapes) = (tape, [.. Tapes.Select(static name => Resources.Load<Sprite>(name)!)]);
        }).Object;
    }

    private static SceneObject MakeEmpty()
    {
        var root = new SceneObject("empty");
        InterfaceRect.For(root).Size = new(300, 234);
        // AlbumEmptyItem colours this paper by its index; the picture above it is partly clear, so
        // that the colour shows through.
        var paper = Ui.Card(root, "card-white", 0, 0, 294, 228);
        Ui.Picture(root, "album/empty", 0, 0, 300, 234).Color = Color.White.WithAlpha(0.7f);
        var dream = Ui.Picture(root, Dreams[0], 0, 0, 158, 158);
        // Pale, like a dream: it is no button.
        (dream.KeepsShape, dream.Color) = (true, Color.White.WithAlpha(0.72f));
        root.Add<NotYetButton>();
        return root.Add<AlbumEmptyItem>(e => (e.paper, e.dream, e.dreams) = (paper, dream, [.. Dreams.Select(static name => Resources.Load<Sprite>(name)!)])).Object;
    }

    /// <summary>Where the last page has room left, whoever keeps the album has glued in flowers.</summary>
    private static SceneObject MakeFlowers()
    {
        var root = new SceneObject("AlbumFlowers");
        InterfaceRect.For(root).Size = new(300, 234);
        // The order of the calls is the order of the layers: twigs first, then the flowers that
        // cover their ends.
        Glue("paper/twig", -92, -34, 92, 20);
        Glue("paper/twig", 96, 30, 92, -160);
        Glue("paper/rose-peach", -50, 22, 84);
        Glue("paper/rose", 8, -6, 112);
        Glue("paper/marguerite", 66, 38, 70);
        Glue("paper/blossom-lilac", -46, -48, 56);
        Glue("paper/blossom-sky", 68, -40, 50);
        return root;

        void Glue(string name, float x, float y, float size, float turn = 0)
        {
            // The shadow is made before its flower and so lies below it, 2 to the right and 5
            // down: the rose at (8, -6) has its shadow at (10, -11).
            var shadow = Ui.Picture(root, name, x + 2, y - 5, size, size);
            shadow.Color = Ui.Plum.WithAlpha(0.2f);
            // Makes the flower and gives both the same turn in one go.
            shadow.Transform.LocalEuler = Ui.Picture(root, name, x, y, size, size).Transform.LocalEuler = new Vector3(0, 0, turn);
        }
    }

    private static CardImageControl MakeLarge(SceneObject root)
    {
        var large = Ui.Group(root, "Large");
        var mask = Ui.Group(large, "Beside");
        var beside = Ui.Group(mask, "Shade");
        beside.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.55f));
        // It fills everything behind the panel, so a touch beside the card lands here. A press
        // scale of 1 keeps the shade from shrinking under the finger.
        var closeBeside = beside.Add<LumoUINormalButton>(static b => (b.ButtonKey, b.pressScale) = ("AlbumBeside", new(1)));
        var panel = Ui.Place(large, "Panel", 0, 0, 850, 644);
        Ui.Card(panel, "card-white", 0, 0, 850, 644);
        // 820 by 615 has the same 4 to 3 shape as the small picture of 280 by 210, and leaves a
        // rim of about 15 units.
        var card = Ui.Place(panel, "Card", 0, 0, 820, 615).Add<TextureImage>(static i => i.CatchesTouches = false);
        var close = Ui.Round(panel, "AlbumCloseCard", "round-sky", "close", 414, 304, 96);
        var copy = Ui.Round(panel, "AlbumCopyCard", "round-lilac", "save", 414, -292, 108);
        var answer = Ui.Picture(panel, "ask/photo-saved", 0, -20, 380, 312);
        answer.KeepsShape = true;
        // Shade and panel start hidden, while the object with the control stays active.
        panel.SetActive(false);
        mask.SetActive(false);
        return large.Add<CardImageControl>(c =>
        {
            (c._closeButton, c._closebg, c._mask, c._manPanel, c._mainImage) = (close, closeBeside, mask, panel, card);
            (c.copyButton, c.answer) = (copy, answer);
        });
    }

    private static SceneObject MakeShow()
    {
        var root = new SceneObject("wedding_card_show");
        InterfaceRect.For(root).Fill();
        var panel = Ui.Card(root, "card-white", 0, 0, 850, 644).Object;
        // As large as the card in the album's large view.
        var card = Ui.Place(panel, "Card", 0, 0, 820, 615).Add<TextureImage>(static i => i.CatchesTouches = false);
        Ui.Picture(panel, "paper/tape-pink", -330, 312, 150, 58).Transform.LocalEuler = new Vector3(0, 0, 14);
        var tap = Ui.Done(panel, "CardShowClose", 404, -292, 124);
        // Starts hidden; CardMakerShowControl gets it along with the card.
        tap.Object.SetActive(false);
        return root.Add<CardMakerShowControl>(c => (c.m_TapButton, c.m_RawCard) = (tap, card)).Object;
    }
}
