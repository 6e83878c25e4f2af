using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>The disk is full, forbidden or gone while the game runs: it plays on, says so, and saves everything as soon as it can.</summary>
public sealed class RefusingDiskTests : StoreTests
{
    [Theory]
    [InlineData("PRAGMA max_page_count = 1")]
    [InlineData("PRAGMA query_only = 1")]
    public void When_the_disk_refuses_the_game_hears_it_and_everything_is_saved_once_it_works_again(string refusal)
    {
        Folder.Progress(1);
        var heard = new List<bool>();
        var store = Folder.Open();
        store.CanSaveChanged += heard.Add;
        StoreFile.Opened = connection => connection.Execute(refusal);
        // SQLite does not set max_page_count below the file's present size, so a small change
        // could still fit in; 100,000 characters need new pages and fail. UpdateState returns true
        // all the same, since the store can give the new value back before any flush has
        // succeeded.
        Assert.True(store.UpdateState("first", $$"""{"value": 2, "long": "{{new string('x', 100_000)}}"}"""));
        Assert.False(store.Flush());
        Assert.Equal(2, store.LoadState<First>()!.value);

        StoreFile.Opened = null;
        Assert.True(store.Flush());
        Player.Frames(1);
        Assert.Equal([false, true], heard);
        store.Terminate();
        Assert.Equal(2, Folder.Look(s => s.LoadState<First>()!.value));
    }

    [Fact]
    public void On_a_full_disk_old_backups_make_room_for_what_the_player_does_now()
    {
        var heard = new List<bool>();
        var store = Folder.Open();
        store.CanSaveChanged += heard.Add;
        foreach (var (number, value) in new[] { 100, 900, 200, 300 }.Index())
        {
            store.UpdateState("first", $$"""{"value": {{value}}}""");
            Assert.True(Folder.BackUp(store, number + 1));
        }
        StoreFile.Opened = connection =>
        {
            // The limit holds while more than two backups exist. Four were made, so the flush gets
            // through only after the store has deleted at least two of them.
            if (Directory.GetFiles(Folder.Backups).Length > 2) connection.Execute("PRAGMA max_page_count = 1");
        };
        store.UpdateState("first", $$"""{"value": 400, "long": "{{new string('x', 100_000)}}"}""");
        Assert.True(store.Flush());
        Player.Frames(1);
        Assert.Empty(heard);
        store.Terminate();
        // Of the values 100, 900, 200 and 300 the copy with 900 must survive, though it is neither
        // the oldest nor the newest.
        Assert.Contains(Directory.GetFiles(Folder.Backups), static file => new StoreFile(file).Read().States.Exists(static state => state.Value.Data.Contains("900")));
        Assert.Equal(400, Folder.Look(s => s.LoadState<First>()!.value));
    }

    /// <summary>Each try to take its place again must not fill the room that the one before has made.</summary>
    [Fact]
    public void A_copy_laid_over_the_save_on_a_full_disk_is_replaced_once_there_is_room()
    {
        Folder.Progress(1);
        var older = File.ReadAllBytes(Folder.Live);
        var store = Folder.Open();
        StoreFolder.SaveBoth(store, 2);
        Assert.True(store.Flush() && Folder.BackUp(store, 1) && Folder.BackUp(store, 2) && Folder.BackUp(store, 3));
        // Puts the save from before "second" was changed under the open store, so (3, 3) at the
        // end shows that both records were written again.
        File.WriteAllBytes(Folder.Live, older);
        StoreFile.Opened = static connection => connection.Execute("PRAGMA max_page_count = 1");
        StoreFolder.SaveBoth(store, 3);
        Assert.False(store.Flush());
        StoreFile.Opened = null;
        Assert.True(store.Flush());
        store.Terminate();
        Assert.Equal((3, 3), Folder.Look(StoreFolder.Values));
    }

    /// <summary>Nobody has changed anything since, so no save comes that could show it.</summary>
    [Fact]
    public void A_folder_that_can_be_written_again_ends_the_warning_by_itself()
    {
        Directory.CreateDirectory(Folder.Data);
        File.WriteAllText(Path.Combine(Folder.Data, "DB"), "in the way");
        var store = Folder.Open();
        Assert.False(store.CanSave);
        File.Delete(Path.Combine(Folder.Data, "DB"));
        Assert.True(store.Flush());
        Assert.True(store.CanSave);
        store.Terminate();
    }

    [Fact]
    public void Without_a_folder_to_write_to_the_game_starts_says_that_it_cannot_save_and_does_so_once_it_can()
    {
        Directory.CreateDirectory(Folder.Data);
        File.WriteAllText(Path.Combine(Folder.Data, "DB"), "in the way");
        var store = Folder.Open();
        Assert.False(store.CanSave);
        Assert.Equal(1, Version(store));
        Assert.True(store.UpdateState("first", """{"value": 3}"""));
        Assert.False(store.Flush());
        File.Delete(Path.Combine(Folder.Data, "DB"));
        // Flush is repeated for up to five seconds, so the first call need not succeed.
        Assert.True(SpinWait.SpinUntil(store.Flush, 5000));
        store.Terminate();
        Assert.Equal(3, Folder.Look(s => s.LoadState<First>()!.value));
    }
}
