/*
 * Tests what happens to progress while a second SQLite connection holds the save locked: before
 * the start, during play, at the last save and while the next start takes over what was left.
 * Changes that can't reach the save go to left.db beside it, and the next start reads them from
 * there. The values of First and Second, written as pairs such as (8, 7), show which state
 * survived. EndWhileLocked prepares the common case, and Lock gives a connection whose lock lasts
 * until it is disposed.
 */
using Microsoft.Data.Sqlite;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>Another program, a virus scanner for one, has locked the save: the game waits, plays on, and loses nothing.</summary>
public sealed class LockedSaveTests : StoreTests
{
    [Theory]
    [InlineData("BEGIN EXCLUSIVE")]
    [InlineData("PRAGMA locking_mode = EXCLUSIVE; BEGIN IMMEDIATE; UPDATE state SET state_sync = 0; COMMIT")]
    public void A_save_that_another_program_locks_is_waited_for_and_never_replaced(string command)
    {
        // With a backup at hand the game could replace the save, and it must not do so merely
        // because the save is locked.
        Folder.Look(store => { StoreFolder.SaveBoth(store, 7); return Folder.BackUp(store, 1); });
        using (var other = new StoreFile(Folder.Live).ConnectDB())
        {
            other.Execute(command);
            var waiting = new GameDB(Folder.Data, Folder.Packaged);
            Assert.Throws<StoreOutOfReachException>(() => waiting.InitDB());
            Assert.Throws<StoreOutOfReachException>(() => waiting.InitDB(hasWaited: true));
            waiting.Terminate();
        }
        Assert.Equal(7, Folder.Look(store => store.LoadState<First>()!.value));
        Assert.Empty(Directory.GetFiles(Folder.Data, "*damaged*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_lock_after_the_start_keeps_nothing_from_being_read_and_no_change_from_being_saved()
    {
        Folder.Look(store => StoreFolder.SaveBoth(store, 7));
        var store = Folder.Open();
        using var other = new StoreFile(Folder.Live).ConnectDB();
        other.Execute("BEGIN EXCLUSIVE");
        Assert.Equal((7, 2), (store.LoadState<First>()!.value, store.LoadConfig<GeneralParameterConfigData>().Count));
        store.UpdateState("first", """{"value": 8}""");
        Assert.False(store.Flush());
        // The lock outlasts the game's last save.
        System.Threading.Tasks.Task.Delay(1500).ContinueWith(_ => other.Dispose());
        // Terminate begins while the lock still holds, and another thread ends the lock 1.5
        // seconds after it was scheduled. The 8 that Flush could not write must still be found
        // afterwards.
        store.Terminate();
        Assert.Equal((8, 7), Folder.Look(s => (s.LoadState<First>()!.value, s.LoadState<Second>()!.value)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_another_program_keeps_from_being_saved_until_the_game_has_ended_is_there_at_the_next_start(bool isDamaged)
    {
        EndWhileLocked();
        if (isDamaged) File.WriteAllText(Folder.Live, "rubbish");
        // Second's 7 comes back even from a ruined save, so what was left holds the whole state
        // and not just the last change.
        Assert.Equal((8, 7), Folder.Look(StoreFolder.Values));
        Folder.Progress(9);
        // Progress made after the takeover must win, so the leftover may be used only once.
        Assert.Equal((9, 7), Folder.Look(StoreFolder.Values));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(Folder.Live)!, "left*"));
    }

    /// <summary>The program that locked the save may do so again, or the disk refuses everything from some moment until the game runs.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_fails_while_that_is_taken_over_costs_neither_the_start_nor_progress(bool isLock)
    {
        EndWhileLocked();
        var files = Directory.GetFiles(Path.GetDirectoryName(Folder.Live)!).ToDictionary(static file => file, File.ReadAllBytes);
        var failed = true;
        // Each round restores the same files and fails one moment later than the last. The first
        // round in which nothing failed has passed the last such moment and ends the loop.
        for (var moment = 1; failed; moment++)
        {
            if (Directory.Exists(Folder.Backups)) Directory.Delete(Folder.Backups, recursive: true);
            foreach (var (file, bytes) in files) File.WriteAllBytes(file, bytes);
            failed = false;
            SqliteConnection? other = null;
            var left = moment;
            // Only the opening that brings the count to exactly 0 takes the lock. Should Lock's
            // own connection be reported here too, the count is then below 0 and no second lock
            // follows.
            if (isLock) StoreFile.Opened = _ => { if (--left == 0) (failed, other) = (true, Lock()); };
            else StoreSteps.Before = () =>
            {
                // Unlike the lock, this fails from its moment on: with moment 3, steps 1 and 2
                // pass and step 3 and all later ones throw.
                if (--left > 0) return;
                failed = true;
                throw new IOException("meant to fail");
            };
            var next = new GameDB(Folder.Data, Folder.Packaged);
            try
            {
                next.InitDB();
            }
            catch (StoreOutOfReachException)
            {
                other?.Dispose();
                // The second try has to succeed. The lock is gone by now, but a failing disk still
                // fails.
                next.InitDB(hasWaited: true);
            }
            other?.Dispose();
            (StoreFile.Opened, StoreSteps.Before) = (null, null);
            Assert.Equal((8, 7), StoreFolder.Values(next));
            StoreFolder.SaveBoth(next, 9);
            next.Terminate();
            Assert.Equal((9, 9), Folder.Look(StoreFolder.Values));
        }
    }

    [Fact]
    public void What_was_left_beside_a_locked_save_counts_no_longer_once_the_save_has_got_on()
    {
        var store = Folder.Open();
        StoreFolder.SaveBoth(store, 1);
        store.Flush();
        var left = Path.Combine(Path.GetDirectoryName(Folder.Live)!, "left.db");
        using (var other = new StoreFile(Folder.Live).ConnectDB())
        {
            other.Execute("BEGIN EXCLUSIVE");
            store.UpdateState("first", """{"value": 2}""");
            Assert.False(store.Flush());
            // Copied while the lock holds, since the file is gone once the save gets through. The
            // copy has the older 2.
            File.Copy(left, left + ".copy");
        }
        store.UpdateState("first", """{"value": 3}""");
        Assert.True(store.Flush());
        store.Terminate();
        // As if the game had been killed before it could remove the file.
        File.Move(left + ".copy", left);
        // The move would throw if left.db were still there, so the game had removed it. Put back,
        // its older 2 must not beat the 3 in the save.
        Assert.Equal((3, 1), Folder.Look(StoreFolder.Values));
        Assert.False(File.Exists(left));
    }

    /// <summary>The save has 7 and 7, the player got to 8 and 7.</summary>
    private void EndWhileLocked()
    {
        var store = Folder.Open();
        StoreFolder.SaveBoth(store, 7);
        Assert.True(store.Flush());
        // Held until the method returns, so Terminate runs wholly under the lock.
        using var other = Lock();
        store.UpdateState("first", """{"value": 8}""");
        store.Terminate();
    }

    private SqliteConnection Lock()
    {
        var other = new StoreFile(Folder.Live).ConnectDB();
        other.Execute("BEGIN EXCLUSIVE");
        return other;
    }
}
