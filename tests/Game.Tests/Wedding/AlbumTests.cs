/*
 * Checks the album: its pages, the turning leaf, the large card, copying a card, and what happens
 * when another popup covers it. Add stores a card record together with its two picture files, and
 * Open fills the album this way before showing it. Find and Press work its buttons by key; Press
 * also waits until a turn is over, while tests that look into the middle of a movement click
 * through Find and choose their own wait. Cover lays another popup over the album and takes it
 * away, which must leave no movement half done. The numbers printed on the cards tell which pages
 * are open.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Zelvora.Contexts;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The album in the office.</summary>
public sealed class AlbumTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Writes a small real picture and returns only its name, since the card records hold names
    /// relative to the folder of cards.
    /// </summary>
    private static string Store(string name)
    {
        SafeFile.Write(WeddingFiles.PathOf(WeddingFiles.Cards, name), PngWriter.Encode(new Texture(40, 30)));
        return name;
    }

    /// <summary>
    /// Both files are written while the record is being built, so the album never meets a record
    /// without its pictures.
    /// </summary>
    private static void Add(int card) =>
        The<GameSaveModule>().CardData.AddItemData(new CardItemData { path = Store($"{card}.png"), cardPath = Store($"{card}_card.png"), time = new DateTime(2026, 5, 1) });

    private void Open(int cards, double seconds = 1)
    {
        // Files count from 0 and the album from 1: 0.png is the card with the number 1.
        for (var i = 0; i < cards; i++) Add(i);
        LumoMainController.ShowPopup("Album", IModalMaskType.NonMasked);
        _player.Seconds(seconds);
    }

    /// <summary>
    /// Takes only buttons that can be seen and throws if there is none, so a missing button fails
    /// the test at once.
    /// </summary>
    private static LumoUINormalButton Find(string key) => SceneObject.FindAll<LumoUINormalButton>().First(b => b.ButtonKey == key && b.Object.ActiveInHierarchy);

    private void Press(string key)
    {
        Find(key).OnButtonClick();
        _player.Seconds(3);
    }

    /// <summary>
    /// Evaluated anew at each use, so it tells what lies in the album at that moment.
    /// </summary>
    private static IEnumerable<string> Numbers => SceneObject.FindAll<AlbumItem>().Select(static i => i._itemIndex.Content);

    [Fact]
    public void Pages_hold_only_the_cards_that_are_seen()
    {
        // An open pair of pages holds four cards, so seven make 1 to 4 and 5 to 7. The items of
        // the pages left behind must be gone, not just out of sight.
        Open(7);
        Assert.Equal(["1", "2", "3", "4"], Numbers);
        Press("AlbumNext");
        Assert.Equal(["5", "6", "7"], Numbers);
        Assert.All(SceneObject.FindAll<AlbumItem>(), static i => Assert.NotNull(i._mainImage.Source));
        Assert.DoesNotContain(SceneObject.FindAll<LumoUINormalButton>(), static b => b.ButtonKey == "AlbumNext");
        Press("AlbumBack");
        Assert.Equal(["1", "2", "3", "4"], Numbers);
    }

    /// <summary>
    /// Four cards fill the first pair of pages exactly and need no button; the fifth is the first
    /// that does.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void The_button_leads_only_to_pages_with_cards(int cards, bool isThere)
    {
        Open(cards);
        Assert.Equal(isThere, SceneObject.FindAll<LumoUINormalButton>().Exists(static b => b.ButtonKey == "AlbumNext"));
    }

    [Fact]
    public void A_card_that_comes_while_the_album_is_open_can_be_reached()
    {
        Open(8);
        // Eight cards fill two pairs of pages. The ninth needs a third, which didn't exist when
        // the album was opened, so the count can't be fixed at that time.
        Add(8);
        Press("AlbumNext");
        Press("AlbumNext");
        Assert.Equal(["9"], Numbers);
    }

    [Fact]
    public void A_wipe_over_a_card_turns_the_page()
    {
        Open(5);
        var card = InterfaceSpace.ToScreen(SceneObject.FindAll<AlbumItem>().First(static i => i._itemIndex.Content == "3").Transform.Position);
        // The drag begins on a card, which is itself something to press, so the card must let the
        // wipe through to the book.
        _player.Drag(card, card - new Vector2(200, 0), 15);
        _player.Seconds(3);
        Assert.Equal(["5"], Numbers);
    }

    [Fact]
    public void The_open_book_fits_into_a_window_that_gets_narrower()
    {
        Open(1);
        _player.Platform.ScreenSize = new(1024, 768);
        _player.Frames(2);
        var book = SceneObject.FindFirst<AlbumBook>()!;
        // The right edge of the book, converted to the screen, has to lie inside the new width of
        // 1024, with 2 to spare for rounding.
        Assert.InRange(InterfaceSpace.ToScreen(book.Transform.ToWorld(new Vector3(book.Object.Rect!.Max, 0))).X, 0, 1026);
    }

    /// <summary>Nothing vanishes from a page before that is gone, and the next ones are there as soon as they can be seen.</summary>
    [Theory]
    [InlineData("AlbumNext", 0)]
    [InlineData("AlbumBack", 1)]
    public void Cards_turn_with_their_page(string key, int turned)
    {
        Open(8);
        // Turning back needs a page to come from, so this row first goes on to the second.
        if (turned > 0) Press("AlbumNext");
        Find(key).OnButtonClick();
        _player.Seconds(0.3);
        // In the middle of the turn the cards of both sides exist: four that leave and four that
        // come.
        Assert.Equal(["1", "2", "3", "4", "5", "6", "7", "8"], Numbers.Order());
        // One card falls onto the page when that lies.
        Assert.Equal(7, SceneObject.FindAll<AlbumItem>().Count(static i => i.Transform.LocalScale.X > 0));
        // At 0.3 seconds the leaf is about half way over.
        var leaf = SceneObject.FindFirst<BookLeaf>()!;
        Assert.Equal(0.5f, leaf.Way, 0.1f);
        // By now the turn is over: four cards at full size, the leaf without its picture, and no
        // camera left that draws into a texture.
        _player.Seconds(0.8);
        Assert.Equal((4, null), (SceneObject.FindAll<AlbumItem>().Count(static i => i.Transform.LocalScale.X == 1), leaf.Source));
        Assert.DoesNotContain(SceneObject.FindAll<Camera>(), static c => c.Target is not null);
    }

    [Fact]
    public void An_album_that_closes_while_a_page_turns_leaves_nothing_behind()
    {
        Open(8);
        var cameras = SceneObject.FindAll<Camera>().Count;
        Find("AlbumNext").OnButtonClick();
        _player.Seconds(0.2);
        // The turn needs one more camera, which makes this the moment at which closing could leave
        // something behind.
        Assert.Equal(cameras + 1, SceneObject.FindAll<Camera>().Count);
        SceneObject.Destroy(SceneObject.FindFirst<AlbumPopupControl>()!.Object);
        _player.Frames(2);
        Assert.Equal(cameras, SceneObject.FindAll<Camera>().Count);
        // Touches must be accepted again although the turn never reached its end.
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    private void Cover()
    {
        LumoMainController.ShowPopup(LumoPluginManager.ShowAlertViewUITemplate);
        _player.Seconds(1);
        _player.Back();
        // The album needs a moment to return after the back key has closed the popup, so the book
        // is awaited before a test goes on.
        Assert.True(_player.Until(static () => SceneObject.FindFirst<AlbumBook>() is not null, 3));
    }

    /// <summary>Also when only the last card still had to land.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(0.65)]
    public void Pages_go_on_turning_after_another_pop_up_has_covered_the_album(double turned)
    {
        Open(8);
        Find("AlbumNext").OnButtonClick();
        _player.Seconds(turned);
        Cover();
        // The turn that was cut short counts as finished: the new page is there with its cards at
        // full size, and the button back works.
        Assert.Equal(["5", "6", "7", "8"], Numbers);
        Assert.All(SceneObject.FindAll<AlbumItem>(), static i => Assert.Equal(1, i.Transform.LocalScale.X));
        Press("AlbumBack");
        Assert.Equal(["1", "2", "3", "4"], Numbers);
    }

    [Fact]
    public void A_card_can_be_copied_again_after_another_pop_up_has_covered_the_album()
    {
        Open(1);
        Press("AlbumCard");
        Find("AlbumCopyCard").OnButtonClick();
        // Covers the album right after the first click, while the copy may still be under way. The
        // second click must not be held up by the one that was cut short.
        Cover();
        Find("AlbumCopyCard").OnButtonClick();
        _player.Seconds(0.5);
        Assert.True(SceneObject.FindFirst<CardImageControl>()!.answer.Object.ActiveSelf);
    }

    /// <summary>Whether the large card was on its way to the player or back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_large_card_comes_or_goes_wholly_though_another_pop_up_covers_the_album(bool comes)
    {
        Open(1);
        Find("AlbumCard").OnButtonClick();
        // After 0.2 seconds the card is still coming. After 2 it has arrived, and closing it sends
        // it on its way back before the album is covered.
        _player.Seconds(comes ? 0.2 : 2);
        if (!comes) Find("AlbumCloseCard").OnButtonClick();
        _player.Seconds(0.2);
        Cover();
        _player.Seconds(0.5);
        var large = SceneObject.FindFirst<CardImageControl>()!;
        // Panel, mask and copy button must agree: all there if the card was coming, all gone if it
        // was leaving.
        Assert.Equal((comes, comes, comes), (large._manPanel.ActiveSelf, large._mask.ActiveSelf, large.copyButton.Object.ActiveInHierarchy));
    }

    [Fact]
    public void Cards_are_read_though_another_pop_up_covers_the_album_in_its_first_moment()
    {
        // So short that the pictures may not have been read yet when the popup comes; they must
        // still be there afterwards.
        Open(2, seconds: 0.03);
        Cover();
        _player.Seconds(0.5);
        Assert.All(SceneObject.FindAll<AlbumItem>(), static i => Assert.NotNull(i._mainImage.Source));
    }

    [Fact]
    public void An_empty_album_waits_for_six_cards()
    {
        Open(0);
        var book = SceneObject.FindFirst<AlbumBook>()!;
        // Six empty places at four to a pair of pages: four on the first and two on the second,
        // which is why the count is 2 after the turn.
        Assert.Equal((2, 4), (book.SpreadCount, SceneObject.FindAll<AlbumEmptyItem>().Count));
        book.Turn(1);
        _player.Seconds(3);
        Assert.Equal(2, SceneObject.FindAll<AlbumEmptyItem>().Count);
    }

    [Fact]
    public void The_back_key_closes_the_large_card_before_the_album()
    {
        Open(1);
        Press("AlbumCard");
        var large = SceneObject.FindFirst<CardImageControl>()!;
        Assert.True(large.ShowCard);
        // One press closes only the large card and the album stays; the second press closes the
        // album.
        _player.Back();
        _player.Seconds(1);
        Assert.False(large.ShowCard);
        Assert.True(LumoMainController.isPopupShowing);
        _player.Back();
        _player.Seconds(1);
        Assert.False(LumoMainController.isPopupShowing);
    }

    /// <summary>One file for each card, however often it is asked for; the album keeps its own, and what failed isn't told as done.</summary>
    [Fact]
    public void A_card_is_copied_among_the_users_pictures()
    {
        Open(1);
        Press("AlbumCard");
        // Twenty taps, some while an earlier copy may still run, must end in a single file.
        for (var taps = 0; taps < 20; taps++)
        {
            Find("AlbumCopyCard").OnButtonClick();
            _player.Seconds(0.2);
        }
        var pictures = Host.Settings.PicturesFolder;
        Assert.Single(Directory.GetFiles(pictures, "*.png"));
        Assert.True(File.Exists(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png")));
        // Nothing may be left in the cache folder once the picture has been copied.
        Assert.Empty(Directory.GetFiles(Host.Settings.CacheFolder, "*.png"));

        Directory.Delete(pictures, recursive: true);
        // A file now has the name of the folder, so the picture can't be saved there.
        File.WriteAllText(pictures, "in the way");
        bool? outcome = null;
        The<SaveImageSignal>().Dispatch(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png"), isSaved => outcome = isSaved);
        _player.Frames(3);
        // The outcome starts as null, which fails here too, so this also proves that the answer
        // came.
        Assert.False(outcome);
        Assert.True(File.Exists(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png")));
    }

    [Fact]
    public void A_touched_empty_place_shakes()
    {
        Open(1);
        var place = SceneObject.FindFirst<AlbumEmptyItem>()!.Transform;
        _player.Tap(InterfaceSpace.ToScreen(place.Position));
        // Looks again and again for up to 0.3 seconds, since a shake swings through zero and one
        // look could miss it.
        Assert.True(_player.Until(() => place.LocalEuler.Z != 0, 0.3));
    }
}
