/*
 * Tries what only developers and testers see: switches, the log file and its on-screen view, the
 * job console, shortcuts through a wedding, and two small calculations. xUnit makes a new instance
 * for each test case, so each gets a data folder of its own. Tests that need a running game put it
 * in _player, and Dispose ends that before it deletes the folder.
 */
using Engine;
using Game.Debug;
using Game.Jobs;
using Lumora.App;
using Zelvora.Debugging;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class DeveloperToolTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("confetti-").FullName;
    private HeadlessHost? _player;

    public void Dispose()
    {
        // The player goes first, since ending it can still write the last log lines into the
        // folder. It is null where a test needs no game, as with the pixels.
        _player?.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_developers_have_tools(bool isDebug)
    {
        _player = PlayedDaysTests.Open(data: _data, isDebug: isDebug);
        var switches = LumoDebugSettingsData.Instance;
        // Set in both cases on purpose: without debug it must still read false, so the switch
        // itself has to refuse.
        switches.IsSkipRVPopupEnabled = true;
        Assert.Equal((isDebug, isDebug, isDebug), (switches.IsSkipRVPopupEnabled, switches.IsDebugStoreMode, switches.IsFPSHudEnabled));
        QVDebug.Log("a line");
        Assert.Equal(isDebug ? 1 : 0, SceneObject.FindAll<DebugInfoItem>().Count);
        Assert.Equal(isDebug, SceneObject.FindFirst<TaskDebugConsole>() is not null);
        Assert.Equal(isDebug ? 1 : 0, Directory.GetFiles(_data, "Log*.txt").Length);
    }

    [Fact]
    public void The_log_file_has_every_line_once_and_the_last_ones_too()
    {
        // Twelve old logs, so that with the new one there would be 13. Ten may stay, so three of
        // the old ones have to go. Their names sort before the new one, which is why the last file
        // below is the one just written.
        for (var second = 10; second < 22; second++) File.WriteAllText(Path.Combine(_data, $"Log202501010000{second}.txt"), "");
        _player = new HeadlessHost(new HostSettings { DataFolder = _data, ProductName = "Some Game" });
        var helper = new SceneObject("Logger").Add<DebugHelper>(static h => h.SaveLogLevel = DebugHelper.LogLevel.WARNING);
        // A second helper must remove itself and leave the first in place, or each line would be
        // written twice.
        var another = new SceneObject("Another").Add<DebugHelper>();
        Log.Info("dropped");
        // Join makes sure the line has been logged before the frames run. The braces have to
        // arrive as they are, not be taken for a placeholder.
        var other = new Thread(static () => Log.Warning("from {another} thread"));
        other.Start();
        other.Join();
        _player.Frames(3);
        Assert.Equal((false, true), (helper.IsDestroyed, another.IsDestroyed));
        // No frame runs after this line, so ending the player has to bring it to the file.
        Log.Exception(new InvalidOperationException("at the end"));
        _player.Dispose();

        var files = Directory.GetFiles(_data, "Log*.txt").Order().ToList();
        Assert.Equal(10, files.Count);
        var lines = File.ReadAllLines(files[^1]);
        Assert.StartsWith("[Some Game] - ", lines[0]);
        Assert.EndsWith("-[Warning]from {another} thread", lines[1]);
        Assert.EndsWith("-[Exception]InvalidOperationException: at the end==>", lines[2]);
        // The heading, the warning and the exception: the info line lay below the chosen level and
        // the warning came only once.
        Assert.Equal(3, lines.Length);
    }

    [Fact]
    public void A_log_that_cannot_be_written_says_so_and_comes_later()
    {
        _player = new HeadlessHost(new HostSettings { DataFolder = _data });
        new SceneObject("Logger").Add<DebugHelper>();
        _player.Frames(2);
        // The file has to be finished before it is deleted, or a late write could bring it back.
        FileWork.WaitForAll();
        var name = LogFile.Name;
        File.Delete(name);
        // A folder of the same name stands in the file's way, so writing fails until it is deleted
        // below.
        Directory.CreateDirectory(name);
        Log.Info("kept");
        _player.Seconds(3);
        Directory.Delete(name);
        _player.Seconds(10);
        // The kept line is written once, however many tries failed before.
        Assert.Single(File.ReadAllLines(name));
        Assert.EndsWith("kept", File.ReadAllText(name).TrimEnd());
    }

    [Fact]
    public void Log_lines_come_in_pages_and_can_be_filtered()
    {
        _player = new HeadlessHost(new HostSettings { DataFolder = _data, IsDebug = true });
        DeveloperTools.Register();
        var view = SceneObject.Instantiate(Resources.Load<SceneObject>("Debug/GameDebugCanvas")!).Get<DebugLoadingView>()!;
        _player.Frames(2);
        view.PageLeft();
        for (var i = 0; i < 101; i++) DebugLoadingView.SetText($"line {i}");
        Assert.False(view.pageLeft.Object.ActiveSelf);
        DebugLoadingView.SetWarning("line 101");
        Assert.EndsWith(":line 101</color>\n", view.CurrentDebugData);
        Assert.StartsWith("<color=#FFEB04>", view.CurrentDebugData);
        view.PageLeft();
        Assert.Equal(("1/2", 101), (view.currentPageText.Content, view.CurrentDebugData.Count(static c => c == '\n')));
        view.PageRight();
        // 102 lines and 700 more make 802. Seven pages take 707 and the other 95 go to the eighth.
        // As the last page was open, the view moves along with the new ones.
        for (var i = 0; i < 700; i++) DebugLoadingView.SetText($"more {i}");
        Assert.Equal("8/8", view.currentPageText.Content);
        // The filter doesn't mind capitals, and it changes only what is shown: the page's own data
        // stays whole, so an empty filter brings everything back.
        view.UpdateFilter("MORE 699");
        Assert.EndsWith(":more 699\n", view.text.Content);
        view.UpdateFilter("nothing");
        Assert.Equal("", view.text.Content);
        view.UpdateFilter("");
        Assert.Equal(view.CurrentDebugData, view.text.Content);
        Log.Error("from the engine");
        _player.Frames(1);
        Assert.Contains("<color=#FF0000>", view.CurrentDebugData);
    }

    [Fact]
    public void The_console_changes_the_level_but_not_the_day_and_completes_the_first_job()
    {
        _player = PlayedDaysTests.Open(data: _data, isDebug: true);
        var console = SceneObject.FindFirst<TaskDebugConsole>()!;
        console.ContorlMainPanel();
        _player.Frames(2);
        var save = The<GameSaveModule>();
        // The slider runs from 0 to 1 and the level up to 30: half gives 15, and 0 gives level 1,
        // not 0. The day has to stay 1 throughout.
        foreach (var (value, level) in new[] { (1f, 30), (0.5f, 15), (0f, 1) })
        {
            console.OnSliderValueChange(value);
            Assert.Equal((level, $"LV.{level}", 1), (save.LevelData.LevelNum, console.lvInfo.Content, save.ScheduleData.CurDayNum));
        }
        console.CleaAllLog();
        // Two presses with no kind chosen in between create nothing. Only when a kind is picked
        // between the next two does a job turn up in the text.
        console.m_TaskCrateButton.OnButtonClick();
        console.m_TaskCrateButton.OnButtonClick();
        Assert.Equal("", console.contentText.Content);
        console.m_TaskCrateButton.OnButtonClick();
        console.m_TaskCrateButton.m_Root.GetInChildren<TestTeskTypeButton>()!.OnButtonClick();
        console.m_TaskCrateButton.OnButtonClick();
        Assert.Contains(nameof(TaskType.BeautyArtist), TaskDebug.content);
        var record = The<TaskRecordModel>();
        // With no job selected the console has to find one itself; finishing it moves the day from
        // 1 to 2.
        record.CurSelectTask = null;
        console.DeltedTask();
        Assert.Equal(2, save.ScheduleData.CurDayNum);
        // Without any jobs the same button must simply do nothing, so the test only needs to get
        // past the call.
        record.CurTaskSystems.Clear();
        console.DeltedTask();
    }

    [Fact]
    public void A_tester_goes_from_the_ceremony_to_the_result()
    {
        _player = PlayedDaysTests.Open(data: _data, isDebug: true);
        var job = The<TaskRecordModel>().CurSelectTask = The<TaskRecordModel>().CurTaskSystems[0];
        // Remembered because the tester's choice below is another game, and it must not end up in
        // the job's own data.
        var ownGame = job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Vowstep" && LumoMainController.Instance.TouchEnable, 20));
        var test = SceneObject.FindFirst<WeddingTest>()!;
        var game = test.m_UIRoot.GetInChildren<WeddintTestSceneButton>()!;
        (bool, bool, string?) Choose(WeddintTestSceneButton button)
        {
            button.OnButtonClick();
            return (test.InResultMode, test.InSkipDanceMode, test.SelectButton?.ButtonData?.key);
        }
        Assert.Equal((false, true, "WeddingPhoto"), Choose(game));
        Assert.Equal((false, false, null), Choose(game));
        Assert.Equal((true, false, ""), Choose(test.m_ResultButton));
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map", 60));
        Assert.True(_player.Until(() => job.WeddingPlayed, 10));
        Assert.Equal(ownGame, job.WeddingData.miniGameType);
    }

    /// <summary>
    /// What differs between the two backgrounds is what shines through. Equal colours mean opaque,
    /// black against white means nothing there, and 7F against 00 lets 127 of 255 through, which
    /// leaves 128, or 80, as cover.
    /// </summary>
    [Theory]
    [InlineData("#FF0000", "#FF0000", "#FF0000FF")]
    [InlineData("#000000", "#FFFFFF", "#00000000")]
    [InlineData("#000000", "#7F7F7F", "#00000080")]
    public void A_pixel_over_black_and_over_white_tells_how_clear_it_is(string black, string white, string expected) =>
        Assert.Equal(Color.Hex(expected).ToBytes(), TransparentCapture.getColor(Color.Hex(black), Color.Hex(white)).ToBytes());

    [Fact]
    public void Odd_samples_don_t_count_as_latency()
    {
        _player = new HeadlessHost(new HostSettings { DataFolder = _data });
        var latency = new LatencyData();
        Assert.Equal(0, latency.CalcLatency());
        // The sample of 40 frames is the odd one and drops out; the other three give 20, and
        // latency is half of that, 10 frames or 0.17 seconds. Had it counted, the mean of 25 would
        // give 0.21.
        foreach (var frames in new[] { 20, 20, 20, 40 })
        {
            latency.StartSample();
            _player.Frames(frames);
            latency.EndSample();
        }
        Assert.Equal(10 / 60f, latency.CalcLatency(), 2);
    }
}
