/*
 * Builds the screens on which venue, music, card and cake shop are chosen, and registers them by
 * recipe name and by task type. An opener calls a view's Create, which asks for the recipe by its
 * name; the recipe builds panel, buttons and view, and hands the buttons to the view as its items.
 * Venue, music and shops share MakePanel and FinishRow, while the cards lie in a grid beside the
 * couple. The buttons come from MakeOption, and what a touch on them does is decided in the views.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The preparations where the player chooses one of a few big pictures.</summary>
internal static class PreparationTemplates
{
    /// <summary>From one of three big pictures to the next.</summary>
    private const float Pitch = 308;

    /// <summary>Of a row of pictures, which is wider than the desk and hides its front: above it the couple is seen whole, and what stands on the desk.</summary>
    private const float RowBottom = -262;

    /// <summary>Whoever touches a shop is there: its row needs no room for a green button, and covers the whole desk with all that stands on it.</summary>
    private const float ShopsBottom = -362;

    /// <summary>From the middle of the screen to the wish, above the couple's heads.</summary>
    private const float WishY = 338;

    private const float CardGap = 8;

    /// <summary>
    /// Four rows of cards fill the shelf to the last unit, 4 * (129 + 8) = 548, so a taller card or
    /// a wider gap makes FitCards shrink the cards sooner.
    /// </summary>
    private static readonly Vector2 CardShelf = new(524, 548), CardSize = new(168, 129), BigSize = new(296, 212), ShopSize = new(296, 288);

    private static readonly string[] Papers = ["card-lilac", "card-blush", "card-sun"];

    /// <summary>
    /// The recipe names must match those that the views' Create methods ask for. The closed
    /// callback becomes OnCloseAction and is told whether OK was pressed; the cake view hands it on
    /// to the designer that follows.
    /// </summary>
    public static void Register()
    {
        Recipes.Register("wedding_popup_selectvenue", static () => MakeRow<WeddingSelectVenueView>(TaskType.Venue, WeddingChoices.Venues, MakeVenue));
        Recipes.Register("wedding_popup_selectdj", static () => MakeRow<WeddingSelectDJView>(TaskType.DJs, WeddingChoices.Bands, MakeMusic));
        Recipes.Register("wedding_popup_selectcard", MakeCards);
        Recipes.Register("wedding_popup_selectcake", MakeShops);
        CakeTemplates.Register();
        PreparationPopups.Register(TaskType.Venue, static (parent, closed) => WeddingSelectVenueView.Create(parent).OnCloseAction = closed);
        PreparationPopups.Register(TaskType.DJs, static (parent, closed) => WeddingSelectDJView.Create(parent).OnCloseAction = closed);
        PreparationPopups.Register(TaskType.ThanksCard, static (parent, closed) => WeddingSelectCardView.Create(parent).OnCloseAction = closed);
        PreparationPopups.Register(TaskType.Cake, static (parent, closed) => WeddingSelectCakeView.Create(parent).OnCloseAction = closed);
    }

    private static SceneObject MakeRow<T>(TaskType type, IReadOnlyList<WeddingChoice> offers, Func<SceneObject, WeddingChoice, WeddingSelectItemButton> make)
        where T : WeddingSelectBaseView<WeddingSelectItemButton>, new()
    {
        // Keeps the row from growing wider than three pictures: four offers give 0.75, and 4 * 308
        // * 0.75 + 52 is 976, just as for three at full size.
        var size = Math.Min(1, 3f / offers.Count);
        var root = MakePanel(offers, make, size, BigSize.Y, RowBottom, out var panel, out var options);
        FinishRow(root.Add<T>(v => (v.type, v.items) = (type, options)), panel, options);
        return root;
    }

    /// <summary>
    /// MakeRow can't serve here, since WeddingSelectCakeView derives from SlidingView directly and
    /// doesn't meet its constraint.
    /// </summary>
    private static SceneObject MakeShops()
    {
        var shops = WeddingChoices.CakeShops;
        var root = MakePanel(shops, MakeShop, Math.Min(1, 3f / shops.Count), ShopSize.Y, ShopsBottom, out var panel, out var options);
        FinishRow(root.Add<WeddingSelectCakeView>(v => (v.type, v.items, v.isLow) = (TaskType.Cake, options, true)), panel, options);
        return root;
    }

    /// <summary>As large as the pictures: more than three are smaller.</summary>
    private static SceneObject MakePanel(IReadOnlyList<WeddingChoice> offers, Func<SceneObject, WeddingChoice, WeddingSelectItemButton> make,
        float size, float high, float bottom, out SceneObject panel, out List<WeddingSelectItemButton> options)
    {
        // Three venues give 976 by 262. With its bottom at -262 the panel's middle is at -131, so
        // another height moves the upper edge and not the lower.
        var (width, height) = (offers.Count * Pitch * size + 52, high * size + 50);
        var root = PreparationPanel.Make("Choose one", 0, bottom + height / 2, width, height, out panel);
        options = [];
        foreach (var offer in offers)
        {
            var button = make(panel, offer);
            // The button is added to the list further down, so the count is still its index. Three
            // offers lie at -308, 0 and 308; four, at a scale of 0.75, at -346.5, -115.5, 115.5
            // and 346.5.
            button.Object.Rect!.AnchoredPosition = new Vector2((options.Count - (offers.Count - 1) / 2f) * Pitch * size, 2);
            // Shrinks the button with everything in it. Its Rect keeps the full size, which is why
            // WeddingSelectBaseView multiplies by this scale when it takes the chosen picture out.
            button.Transform.LocalScale = new Vector3(size, size, 1);
            options.Add(button);
        }
        return root;
    }

    private static void FinishRow(SlidingView view, SceneObject panel, List<WeddingSelectItemButton> options)
    {
        view.offers = options.ConvertAll(static o => o.Object);
        // Both places count from the panel's middle. For a panel at -131 the wish goes to 469,
        // which is 338 on the screen whatever the panel's height; the green button goes to -169,
        // 38 below the edge of a panel 262 high.
        PreparationPanel.Finish(view, panel, new Vector2(0, WishY - panel.Rect!.AnchoredPosition.Y), new Vector2(0, -38 - panel.Rect.Size.Y / 2));
    }

    private static WeddingSelectItemButton MakeVenue(SceneObject panel, WeddingChoice venue)
    {
        var button = MakeOption<WeddingSelectItemButton>(panel, "card-white", venue, BigSize);
        // The photo's middle, where the arch is.
        var photo = Ui.Place(button.picture, "Photo", 0, 3, 264, 180).Add<TextureImage>();
        (photo.Source, photo.Part) = (Resources.Load<Texture>(venue.Picture), new Vector4(0.06f, 0.1f, 0.88f, 0.8f));
        return button;
    }

    private static WeddingSelectItemButton MakeMusic(SceneObject panel, WeddingChoice band)
    {
        var button = MakeOption<WeddingSelectItemButton>(panel, PaperOf(band), band, BigSize);
        Ui.Picture(button.picture, band.Picture, 26, 2, 196, 196).KeepsShape = true;
        Ui.Picture(button.Object, "sound-on", -110, -66, 44, 44).Color = Ui.Plum.WithAlpha(0.5f);
        // Looked up again by number, because the row passes a plain WeddingChoice and the tempo is
        // read from the entry in Bands. Hop and notes take the same beat, so they keep time with
        // each other.
        var tune = WeddingChoices.Bands.Chosen(band.Number);
        (button.swing, button.swingSeconds, button.hop, button.hopSeconds) = (8, tune.SwaySeconds, 12, tune.BeatSeconds);
        button.extra = Ui.Place(button.Object, "Notes", 0, 0, 0, 0).Add<RisingNotes>(n => n.beatSeconds = tune.BeatSeconds).Object;
        return button;
    }

    private static WeddingSelectItemButton MakeShop(SceneObject panel, WeddingChoice shop)
    {
        var button = MakeOption<WeddingSelectItemButton>(panel, "card-sky", shop, ShopSize);
        Ui.Picture(button.picture, shop.Picture, 0, 2, 264, 264).KeepsShape = true;
        return button;
    }

    /// <summary>All at once: nobody has to know that a list goes on.</summary>
    private static SceneObject MakeCards()
    {
        var root = PreparationPanel.MakeTall("Cards", out var panel);
        // Columns and size belong together: the grid gets both, and the cards are built in that
        // size rather than scaled like the pictures of a row.
        var (columns, size) = FitCards(WeddingChoices.Cards.Count);
        var shelf = Ui.Shelf(panel, 0, 66, CardShelf.X, CardShelf.Y, size, columns);
        (shelf.m_GridGroup.Spacing, shelf.m_GridGroup.Padding) = (new Vector2(CardGap), new Padding(0, 0, CardGap / 2, CardGap / 2));
        // ToList builds the cards once, here; a lazy sequence would build them anew whenever it is
        // walked through.
        var options = WeddingChoices.Cards.Select(card => MakeCard(shelf.Content, card, size)).ToList();
        Ui.Place(panel, "Spot", 0, 134, 10, 10).Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_card_item);
        var rest = Ui.Place(panel, "News rest here", 240, 0, 10, 10);
        // The card itself stands on the desk before the couple.
        var shown = Ui.Place(panel.Parent!, "Card", PreparationPanel.CoupleX + PreparationPanel.OnDesk.X, PreparationPanel.OnDesk.Y, 344, 261);
        PreparationPanel.Stand(shown);
        Ui.Picture(shown, "card-white", 0, 0, 344, 261);
        var paper = Ui.Place(shown, "Paper", 0, 0, 330, 247.5f);
        // Hidden until a card is marked; WeddingSelectCardView.Mark shows it.
        shown.SetActive(false);
        var view = root.Add<WeddingSelectCardView>(v =>
            (v.type, v.items, v.scroll, v.m_LevelPos, v.paper) = (TaskType.ThanksCard, options, shelf.m_ScrollRect, rest, paper));
        // With a showpiece set, the base view neither turns the couple's gaze to the chosen button
        // nor takes that button out of the shelf at the end.
        view.showpiece = shown;
        PreparationPanel.FinishTall(view, panel, new Vector2(0, -276));
        // Has to follow FinishTall, which creates the green button.
        view.m_ButtonOK.Object.Add<GuideSpot>(static s => s.point = FtueSubStep.FtueSub_card_vbutton);
        return root;
    }

    /// <summary>Three in a row, or as many more as it takes for all to be on the shelf; then they are smaller.</summary>
    private static (int Columns, Vector2 Size) FitCards(int count)
    {
        // Twelve cards fit in three columns at full size. Thirteen need a fifth row, 5 * 137 =
        // 685, which is too high; four columns leave a width of 125, a height of about 96 and four
        // rows, about 416 in all, and that is taken.
        for (var columns = 3; ; columns++)
        {
            var width = (CardShelf.X - (columns - 1) * CardGap) / columns;
            var size = CardSize * Math.Min(1, width / CardSize.X);
            // Rounds up, so that a row begun counts as a whole one: 13 cards in 3 columns make 5
            // rows.
            var rows = (count + columns - 1) / columns;
            // One gap for each row, though there is one fewer between them: the shelf's two half
            // gaps of padding make up the last.
            if (rows * (size.Y + CardGap) <= CardShelf.Y) return (columns, size);
        }
    }

    /// <summary>
    /// The news state must be set here, since the view calls InitState on it in its first frame.
    /// </summary>
    private static WeddingCardItem MakeCard(SceneObject shelf, WeddingChoice card, Vector2 size)
    {
        var button = MakeOption<WeddingCardItem>(shelf, PaperOf(card), card, size);
        Ui.Picture(button.picture, card.Picture, 0, 2, size.X - 18, size.Y - 18).KeepsShape = true;
        button.m_ButtonState = DanceChoiceTemplates.MakeNews(button.Object, button.picture);
        return button;
    }

    /// <summary>
    /// Numbers count from 1, so 1, 2 and 3 take the papers in order and 4 begins again with the
    /// first. A number of 0 would give the index -1 and throw.
    /// </summary>
    private static string PaperOf(WeddingChoice offer) => Papers[(offer.Number - 1) % Papers.Length];

    private static T MakeOption<T>(SceneObject parent, string paper, WeddingChoice offer, Vector2 size)
        where T : WeddingSelectItemButton, new()
    {
        var button = Ui.Button<T>(parent, "Choose", paper, 0, 0, size.X, size.Y);
        button.pressScale = 1.04f;
        // They lie side by side: a finger between two means one of them.
        button.Object.Get<Image>()!.TouchRoom = 6;
        // The number is what the views store, compare with the saved choice and turn into a task
        // ID; it is not the place in the row.
        button.m_Tag = new GameItemTag(offer.Number, paper);
        button.frame = Ui.Picture(button.Object, $"{paper}-selected", 0, 0, size.X, size.Y).Object;
        button.picture = Ui.Place(button.Object, "Picture", 0, 0, 10, 10);
        // Big pictures reach the limit of 72, a card of 129 gets 51.6. The mark's edges meet the
        // button's upper left corner: at 296 by 212 its middle is at -112, 70.
        var tick = Math.Min(72, size.Y * 0.4f);
        button.tick = Ui.DoneMark(button.Object, (tick - size.X) / 2, (size.Y - tick) / 2, tick);
        return button;
    }
}
