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

    private static string Store(string name)
    {
        SafeFile.Write(WeddingFiles.PathOf(WeddingFiles.Cards, name), PngWriter.Encode(new Texture(40, 30)));
        return name;
    }

    private void Open(int cards)
    {
        for (var i = 0; i < cards; i++)
            The<GameSaveModule>().CardData.AddItemData(new CardItemData { path = Store($"{i}.png"), cardPath = Store($"{i}_card.png"), time = new DateTime(2026, 5, 1) });
        LumoMainController.ShowPopup("Album", IModalMaskType.NonMasked);
        _player.Seconds(1);
    }

    private void Press(string key)
    {
        SceneObject.FindAll<LumoUINormalButton>().First(b => b.ButtonKey == key && b.Object.ActiveInHierarchy).OnButtonClick();
        _player.Seconds(3);
    }

    private static IEnumerable<string> Numbers => SceneObject.FindAll<AlbumItem>().Select(static i => i._itemIndex.Content);

    [Fact]
    public void Pages_hold_only_the_cards_that_are_seen()
    {
        Open(7);
        Assert.Equal(["1", "2", "3", "4"], Numbers);
        Press("AlbumNext");
        Assert.Equal(["5", "6", "7"], Numbers);
        Assert.All(SceneObject.FindAll<AlbumItem>(), static i => Assert.NotNull(i._mainImage.Source));
        Assert.DoesNotContain(SceneObject.FindAll<LumoUINormalButton>(), static b => b.ButtonKey == "AlbumNext");
        Press("AlbumBack");
        Assert.Equal(["1", "2", "3", "4"], Numbers);
    }

    [Fact]
    public void An_empty_album_waits_for_six_cards()
    {
        Open(0);
        var book = SceneObject.FindFirst<AlbumBook>()!;
        Assert.Equal((2, 4), (book.SpreadCount, book.pages.ChildCount));
        Press("AlbumNext");
        Assert.Equal(2, book.pages.ChildCount);
    }

    [Fact]
    public void The_back_key_closes_the_large_card_before_the_album()
    {
        Open(1);
        Press("AlbumCard");
        var large = SceneObject.FindFirst<CardImageControl>()!;
        Assert.True(large.ShowCard);
        _player.Back();
        _player.Seconds(1);
        Assert.False(large.ShowCard);
        Assert.True(LumoMainController.isPopupShowing);
        _player.Back();
        _player.Seconds(1);
        Assert.False(LumoMainController.isPopupShowing);
    }

    /// <summary>Each copy is a new file, the album keeps its own, and what failed isn't told as done.</summary>
    [Fact]
    public void A_card_is_copied_among_the_users_pictures()
    {
        Open(1);
        Press("AlbumCard");
        Press("AlbumCopyCard");
        Press("AlbumCopyCard");
        var pictures = Host.Settings.PicturesFolder;
        Assert.Equal(2, Directory.GetFiles(pictures, "*.png").Length);
        Assert.True(File.Exists(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png")));
        Assert.Empty(Directory.GetFiles(Host.Settings.CacheFolder, "*.png"));

        Directory.Delete(pictures, recursive: true);
        File.WriteAllText(pictures, "in the way");
        bool? outcome = null;
        The<SaveImageSignal>().Dispatch(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png"), isSaved => outcome = isSaved);
        _player.Frames(3);
        Assert.False(outcome);
        Assert.True(File.Exists(WeddingFiles.PathOf(WeddingFiles.Cards, "0_card.png")));
    }
}
