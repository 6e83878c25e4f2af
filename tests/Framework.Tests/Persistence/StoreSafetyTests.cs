using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

/// <summary>Whatever happens to the program, its files or the disk: the game starts, and the player's progress is there.</summary>
public sealed class StoreSafetyTests : StoreTests
{
    [Fact]
    public void Killed_while_saving_every_confirmed_change_is_there_and_none_by_half()
    {
        const int Kills = 56;
        System.Threading.Tasks.Parallel.For(0, 4, lane =>
        {
            using var folder = new StoreFolder();
            var random = new Random(lane);
            for (var i = 0; i < Kills / 4; i++)
            {
                using var game = StoreProcess.Start(folder, "save");
                var confirmed = int.Parse(game.StandardOutput.ReadLine() ?? "0");
                Thread.Sleep(random.Next(20));
                game.Kill();
                while (game.StandardOutput.ReadLine() is { } line)
                    if (int.TryParse(line, out var later)) confirmed = later;
                game.WaitForExit();
                var found = folder.Look(store => (store.LoadState<First>()!.value, store.LoadState<Second>()!.value, store.LoadState<Third>()!.value));
                Assert.True(confirmed > 0 && found.Item1 >= confirmed, $"{confirmed} was confirmed, {found} found");
                Assert.True(found.Item1 == found.Item2 && found.Item2 == found.Item3, $"saved by half: {found}");
            }
            Assert.Empty(Directory.GetFiles(folder.Data, "*damaged*", SearchOption.AllDirectories));
        });
    }

    [Fact]
    public void Killed_at_any_step_of_an_upgrade_progress_stays_and_the_next_start_finishes_it()
    {
        var killed = 0;
        for (var steps = 0; ; steps++)
        {
            using var folder = new StoreFolder(version: 1);
            folder.Progress(7);
            folder.Ship(version: 2);
            using var game = StoreProcess.Start(folder, steps.ToString());
            game.WaitForExit();
            Assert.Equal((7, 2), folder.Look(store => (store.LoadState<First>()!.value, Version(store))));
            if (game.ExitCode == 0) break;
            killed++;
        }
        Assert.True(killed >= 4, $"only {killed} steps");
    }

    [Fact]
    public void Killed_at_any_step_of_a_repair_the_next_start_finishes_it()
    {
        for (var steps = 0; ; steps++)
        {
            using var folder = new StoreFolder();
            folder.Look(store =>
            {
                StoreFolder.SaveBoth(store, 5);
                store.BackUp();
                return SpinWait.SpinUntil(() => store.IsBackedUp, 5000);
            });
            File.WriteAllText(folder.Live, "rubbish");
            File.WriteAllText(folder.Live + "-journal", "of the rubbish");
            using var game = StoreProcess.Start(folder, steps.ToString());
            game.WaitForExit();
            Assert.Equal((5, 5), folder.Look(store => (store.LoadState<First>()!.value, store.LoadState<Second>()!.value)));
            Assert.Equal("rubbish", File.ReadAllText(Directory.GetFiles(Path.GetDirectoryName(folder.Live)!, "game.damaged-*.db")[0]));
            if (game.ExitCode == 0) break;
            Assert.True(steps < 20, "The start never ends");
        }
    }

    [Fact]
    public void A_disk_that_fails_during_an_upgrade_costs_no_progress()
    {
        for (var steps = 0; steps < 12; steps++)
        {
            using var folder = new StoreFolder(version: 1);
            folder.Progress(7);
            folder.Ship(version: 2);
            File.WriteAllText(Path.Combine(folder.Data, "DB", "tempDBCopy.db"), "left over");
            var left = steps;
            StoreSteps.Before = () => { if (--left < 0) throw new IOException("meant to fail"); };
            Assert.Equal(7, folder.Look(store => store.LoadState<First>()!.value));
            StoreSteps.Before = null;
            Assert.False(File.Exists(Path.Combine(folder.Data, "DB", "tempDBCopy.db")), "The rest of the copy takes space that saves may need");
            folder.Progress(8);
            Assert.Equal((8, 2), folder.Look(store => (store.LoadState<First>()!.value, Version(store))));
        }
    }

    [Theory]
    [InlineData("nothing", 9)]
    [InlineData("cut in half", 5)]
    [InlineData("rubbish", 5)]
    [InlineData("empty", 5)]
    [InlineData("another program's", 5)]
    [InlineData("missing", 5)]
    [InlineData("rubbish, newest backup too", 3)]
    [InlineData("rubbish, no backups", 0)]
    public void A_damaged_file_is_kept_aside_and_the_newest_good_backup_taken(string damage, int expected)
    {
        foreach (var (number, value) in new[] { 1, 2, 3, 5 }.Index())
        {
            var store = Folder.Open();
            store.UpdateState("first", $$"""{"value": {{value}}}""");
            Assert.True(Folder.BackUp(store, number + 1));
            store.Terminate();
        }
        Folder.Progress(9);
        var backups = Directory.GetFiles(Folder.Backups).Order().ToList();

        if (damage.Contains("rubbish")) File.WriteAllBytes(Folder.Live, [.. Enumerable.Range(0, 9999).Select(i => (byte)(i * i))]);
        if (damage.Contains("backup too")) File.WriteAllText(backups[^1], "bad");
        if (damage.Contains("no backups")) backups.ForEach(File.Delete);
        if (damage == "empty") File.WriteAllText(Folder.Live, "");
        if (damage == "missing") File.Delete(Folder.Live);
        if (damage == "cut in half") File.WriteAllBytes(Folder.Live, File.ReadAllBytes(Folder.Live)[..(int)(new FileInfo(Folder.Live).Length / 2)]);
        if (damage == "another program's")
        {
            using var connection = new StoreFile(Folder.Live).ConnectDB();
            connection.Execute("PRAGMA application_id = 7");
        }

        Assert.Equal(expected, Folder.Look(store => store.LoadState<First>()!.value));
        Assert.Equal(damage is "nothing" or "missing" ? 0 : 1, Directory.GetFiles(Path.GetDirectoryName(Folder.Live)!, "game.damaged-*.db").Length);
        Folder.Progress(10);
        Assert.Equal(10, Folder.Look(store => store.LoadState<First>()!.value));
    }

    [Fact]
    public void A_file_that_goes_bad_while_the_game_runs_is_replaced_with_all_states_each_time()
    {
        var heard = new List<bool>();
        var store = Folder.Open();
        store.CanSaveChanged += heard.Add;
        store.UpdateState("first", """{"value": 4}""");
        store.Flush();
        for (var i = 3; i <= 5; i++)
        {
            File.WriteAllText(Folder.Live, new string('?', 5000));
            store.UpdateState("second", $$"""{"value": {{i}}}""");
            Assert.True(store.Flush());
        }
        Player.Frames(1);
        Assert.Empty(heard);
        store.Terminate();
        Assert.Equal((4, 5), Folder.Look(s => (s.LoadState<First>()!.value, s.LoadState<Second>()!.value)));
    }

    [Theory]
    [InlineData(4, 5, "1", 5)]
    [InlineData(5, 5, "1", 5)]
    [InlineData(6, 5, "1", 6)]
    [InlineData(5, 5, "changed", 5)]
    public void An_upgrade_brings_new_content_and_keeps_all_states(int live, int shipped, string parameter, int expected)
    {
        Folder.Ship(live);
        Folder.Progress(8);
        Folder.Look(store => { store.AddMissingState("third"); return store.UpdateState("third", """{"value": 6}"""); });
        Folder.Ship(shipped, parameter);
        Assert.Equal((8, 6, expected), Folder.Look(store => (store.LoadState<First>()!.value, store.LoadState<Third>()!.value, Version(store))));
        if (expected == shipped) Assert.Equal(parameter, Folder.Look(store => store.LoadConfig<GeneralParameterConfigData>()[1].value));
    }

    [Fact]
    public void New_content_that_is_damaged_behind_its_version_changes_nothing()
    {
        Folder.Progress(8);
        Folder.Ship(version: 2);
        var shipped = Path.Combine(Folder.Packaged, "DB", "game.db");
        var bytes = File.ReadAllBytes(shipped);
        using (var connection = new StoreFile(shipped).ConnectDB())
        {
            var (page, size) = ((int)connection.Read<long>("SELECT rootpage FROM sqlite_master WHERE name = 'text_config'"), (int)connection.Read<long>("PRAGMA page_size"));
            bytes.AsSpan((page - 1) * size, size).Fill(0xff);
        }
        File.WriteAllBytes(shipped, bytes);
        Assert.Equal((1, 8), Folder.Look(store => (Version(store), store.LoadState<First>()!.value)));
    }

    [Fact]
    public void A_newer_games_save_is_left_alone_and_the_game_plays_apart()
    {
        Folder.Look(store => { store.UpdateState("first", """{"value": 7}"""); return Folder.BackUp(store, 1); });
        using (var connection = new StoreFile(Folder.Live).ConnectDB())
        {
            connection.Execute("PRAGMA user_version = 99");
            connection.Execute("ALTER TABLE state RENAME COLUMN state_data TO state_text");
        }
        var newer = File.ReadAllBytes(Folder.Live);
        Assert.Equal((true, 7), Folder.Look(store => (store.PlaysApart, store.LoadState<First>()!.value)));
        Folder.Progress(9);
        Assert.Equal(9, Folder.Look(store => store.LoadState<First>()!.value));
        Assert.Equal(newer, File.ReadAllBytes(Folder.Live));
    }

    [Theory]
    [InlineData("properties")]
    [InlineData("vibration")]
    public void A_null_in_a_record_counts_as_missing_and_costs_no_progress(string member)
    {
        Folder.Look(store => store.UpdateState("first", """{"value": 1}""") && Folder.BackUp(store, 1));
        Folder.Look(store => store.UpdateState("first", """{"value": 5}""") && store.UpdateState("settingsState", $$"""{"sound": false, "{{member}}": null}"""));
        var settings = Folder.Look(static store => store.LoadState<SettingsStateData>())!;
        Assert.Equal((false, true, 0), (settings.sound, settings.vibration, settings.properties.Count));
        Assert.Equal(5, Folder.Look(static store => store.LoadState<First>()!.value));
    }

    [Theory]
    [InlineData("UPDATE state SET state_data = '{' WHERE state_id = 'first'", 1)]
    [InlineData("UPDATE state SET state_data = 'null' WHERE state_id = 'first'", 1)]
    [InlineData("UPDATE state SET state_data = '{\"value\": \"many\"}' WHERE state_id = 'first'", 1)]
    [InlineData("UPDATE state SET state_data = '{\"value\": -5}' WHERE state_id = 'first'", 1)]
    [InlineData("UPDATE state SET state_data = x'ff00' WHERE state_id = 'first'", 1)]
    [InlineData("DELETE FROM state WHERE state_id = 'first'", 1)]
    [InlineData("UPDATE state SET state_data = 'a note' WHERE state_id = 'first.unreadable'", 2)]
    public void A_record_that_cannot_be_right_brings_the_whole_save_back_from_the_newest_backup(string damage, int expected)
    {
        Folder.Look(store =>
        {
            store.AddMissingState("first.unreadable");
            StoreFolder.SaveBoth(store, 1);
            return Folder.BackUp(store, 1);
        });
        Folder.Look(store => StoreFolder.SaveBoth(store, 2));
        using (var connection = new StoreFile(Folder.Live).ConnectDB()) Assert.Equal(1, connection.Execute(damage));
        Assert.Equal((expected, expected), Folder.Look(store => (store.LoadState<First>()!.value, store.LoadState<Second>()!.value)));
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{"value": -5}""")]
    [InlineData("""{"value": -2147483648}""")]
    public void A_bad_record_costs_no_other_record_when_there_is_no_backup(string text)
    {
        Folder.Look(store => StoreFolder.SaveBoth(store, 2));
        using (var connection = new StoreFile(Folder.Live).ConnectDB()) connection.Execute("UPDATE state SET state_data = $1 WHERE state_id = 'first'", text);
        Assert.Equal((true, 2), Folder.Look(store => (store.LoadState<First>() is null, store.LoadState<Second>()!.value)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_older_copy_laid_over_the_save_of_an_open_game_takes_nothing_back_and_is_kept(bool playsOn)
    {
        Folder.Look(store => StoreFolder.SaveBoth(store, 4));
        var older = File.ReadAllBytes(Folder.Live);
        var store = Folder.Open();
        StoreFolder.SaveBoth(store, 5);
        Assert.True(store.Flush());
        File.WriteAllBytes(Folder.Live, older);
        if (playsOn) store.UpdateState("first", """{"value": 6}""");
        store.Terminate();
        Assert.Equal((playsOn ? 6 : 5, 5), Folder.Look(StoreFolder.Values));
        Assert.Contains(Directory.GetFiles(Folder.Backups), static file => new StoreFile(file).Read().States.Exists(static state => state.Value.Data == """{"value": 4}"""));
    }

    [Fact]
    public void Whenever_the_player_gets_on_a_backup_is_kept_and_old_ones_stay_for_a_week_or_when_they_got_furthest()
    {
        var store = Folder.Open();
        var progress = new[] { 0, 1, 9, 2, 3, 4, 5, 6, 7, 8, 8, 8, 8, 8 };
        for (var day = 1; day < progress.Length; day++)
        {
            store.UpdateState("first", $$"""{"value": {{progress[day] * 100}}}""");
            if (progress[day] <= progress[day - 1]) store.BackUp();
            Assert.True(SpinWait.SpinUntil(() => File.Exists(Folder.Backup(day)), 5000), $"no backup of day {day}");
            store.Flush();
            // A night passes.
            foreach (var file in Directory.GetFiles(Folder.Backups)) File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddDays(-1));
        }
        store.Terminate();
        Assert.Equal("2 6 10 11 12 13", string.Join(' ', Directory.GetFiles(Folder.Backups).Order().Select(file => int.Parse(Path.GetFileNameWithoutExtension(file)[5..]))));
    }

    [Fact]
    public void Tools_change_stored_rows_and_the_shipped_database_in_place_and_a_game_may_not()
    {
        var game = Folder.Open();
        Assert.Throws<InvalidOperationException>(() => game.DeleteConfig("general_parameter_config", "x"));
        Assert.Throws<InvalidOperationException>(game.InitLocalDB);
        game.Terminate();
        using var tool = new HeadlessHost(new HostSettings { DataFolder = Folder.Data, IsAuthoring = true });
        var shipped = new GameDB(Folder.Data, Folder.Packaged);
        shipped.InitLocalDB();
        Assert.True(shipped.DeleteConfig("general_parameter_config", "x"));
        Assert.False(shipped.DeleteConfig("general_parameter_config", "x"));
        var row = shipped.LoadStateRawData().Find(state => state.ID == "second")!;
        (row.ID, row.RawData) = ("third", """{"value": 5}""");
        Assert.True(shipped.SaveStateRawData("state", row));
        shipped.IncrementLocalDBVersion();
        shipped.Terminate();
        Assert.Equal(2, GameDB.CheckDBVersion(Path.Combine(Folder.Packaged, "DB", "game.db")));
        Assert.Equal((5, 1), Folder.Look(store => (store.LoadState<Third>()!.value, store.LoadConfig<GeneralParameterConfigData>().Count)));
    }

    [Fact]
    public void An_upgrade_keeps_the_rows_of_shared_tables()
    {
        Folder.Look(store => store.UpdateSharedState(new StoredModelTests.EventData { id = "party", guests = 3 }));
        Folder.Ship(version: 2);
        Assert.Equal((2, 3), Folder.Look(store => (Version(store), store.LoadSharedState<StoredModelTests.EventData>()[0].guests)));
    }
}
