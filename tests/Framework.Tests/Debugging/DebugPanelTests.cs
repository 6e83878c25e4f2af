/*
 * Plays the developers' panel as a user would and checks the log, clock, network switch and test
 * suites behind it. Start ships a small database, registers the templates and recipes, and loads
 * the scenes until the opening one is shown; OpenPanel adds the press that opens the panel, and
 * Press taps an object by its name. The tests of the log classes skip all this and make a bare
 * host. Suite supplies tests with known results, among them one whose answer is kept in a static
 * property and used again later.
 */
using System.Text;
using Engine;
using Zelvora.Contexts;
using Zelvora.Debugging;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class DebugPanelTests : IDisposable
{
    private readonly DirectoryInfo _packaged = Directory.CreateTempSubdirectory("packaged-");
    /// <summary>
    /// Set by Start or by the test itself; each test has to do one of them, because Dispose uses
    /// the host without asking.
    /// </summary>
    private HeadlessHost _host = null!;

    public void Dispose()
    {
        _host.Dispose();
        _packaged.Delete(recursive: true);
    }

    /// <summary>
    /// Outside debug mode the panel appears only in the case where server and serverDev are both
    /// given, not empty and equal. Two empty strings are equal too but do not count.
    /// </summary>
    [Theory]
    [InlineData(true, "", true)]
    [InlineData(false, "", false)]
    [InlineData(false, """, "server": "http://127.0.0.1:9/" """, false)]
    [InlineData(false, """, "server": "", "serverDev": "" """, false)]
    [InlineData(false, """, "server": "http://127.0.0.1:9/", "serverDev": "http://127.0.0.1:9/" """, true)]
    public void Only_developers_see_the_panel(bool isDebug, string connection, bool isThere)
    {
        Start(isDebug, connection);
        Assert.Equal(isThere, SceneObject.FindFirst<DebugCanvas>() is not null);
        // It waits until it is opened.
        Assert.Null(SceneObject.FindFirst<DebugPanel>());
    }

    [Fact]
    public void The_button_shows_the_games_own_tools_first()
    {
        Start(true, "", () => Recipes.Register("Debug/GameDebugCanvas", static () => new SceneObject("Game tools")));
        var button = SceneObject.FindFirst<DebugButton>()!;
        var seen = new List<DebugButton.DebugState>();
        for (var press = 0; press < 3; press++)
        {
            button.Get<Button>()!.Click();
            seen.Add(button.State);
            // The three presses run through the game's tools, the SDK's and closed, and the game's
            // tools exist only in the first state.
            Assert.Equal(button.State == DebugButton.DebugState.ShowingGameSpecificDebug, SceneObject.Find("Game tools") is not null);
        }
        Assert.Equal([DebugButton.DebugState.ShowingGameSpecificDebug, DebugButton.DebugState.ShowingSdkDebug, DebugButton.DebugState.DebugPanelClosed], seen);
    }

    [Fact]
    public void Three_days_may_pass_at_once()
    {
        var panel = OpenPanel();
        var before = panel.serverTime.GetLocalTime();
        for (var day = 0; day < 3; day++) Press("+1 day");
        // Neither "Year" nor "7" moves the clock: three days make 72 hours, and the 0.01 hour, 36
        // seconds, is room for the clock to run on meanwhile.
        panel.OnSkipTime("Year");
        panel.OnSkipTime("7");
        Assert.InRange(panel.serverTime.GetLocalTime() - before, TimeSpan.FromHours(72), TimeSpan.FromHours(72.01));
    }

    [Fact]
    public void A_missing_network_can_be_played()
    {
        var panel = OpenPanel();
        foreach (var isFaking in new[] { true, false })
        {
            Press("Toggle");
            Assert.Equal((isFaking, isFaking), (panel.networkCheck.IsFakingNoConnection(), panel.fakeNoNetworkToggle.IsOn));
        }
    }

    [Fact]
    public void The_log_is_collected_while_it_is_shown_from_every_thread_and_once()
    {
        var panel = OpenPanel();
        Press("Log");
        // This closes the view again, so the next message is not collected. The third press opens
        // it a second time, and each later message must still appear once.
        Press("Log");
        Log.Info("not seen");
        Press("Log");
        var other = new Thread(static () => Log.Info("{from} another thread"));
        other.Start();
        other.Join();
        // Arguments are put in once: {2} comes out as it is, as does {from}, which came without
        // arguments.
        Log.Handler.LogFormat(LogLevel.Info, null, "{0} of {1}", 1, "{2}");
        _host.Frames(2);
        Assert.Equal("{from} another thread\n1 of {2}\n", panel.detailsView.GetInChildren<Text>()!.Content);
        Press("Clear log");
        _host.Frames(2);
        Assert.Equal("", panel.detailsView.GetInChildren<Text>()!.Content);
    }

    [Fact]
    public void A_long_view_keeps_its_beginning()
    {
        _host = new HeadlessHost();
        var log = new DeviceLog();
        // With its line break the first entry has 15,010 characters, and the next adds 9. The
        // older text is then cut to its first 14,000, which loses the line break, and the new
        // entry follows directly.
        log.Add(new string('a', 15_009));
        log.Add("the last");
        Assert.Equal(new string('a', 14_000) + "the last\n", log.ToString());
    }

    [Fact]
    public void Only_the_end_of_the_log_file_is_mailed()
    {
        _host = new HeadlessHost(new HostSettings { ProductName = "Some Game" });
        LogFile.Append(new string('a', 15_000));
        LogFile.Append("the + last\n");
        var mail = LogFile.MailTo("somebody@example.org");
        Assert.StartsWith("mailto:somebody@example.org?subject=Some%20Game%20-%20Device%20log&body=Please%20Enter", mail);
        // A plus is escaped as %2B and a blank as %20, since a mail link takes a bare plus
        // literally.
        Assert.Contains("athe%20%2B%20last%0A", mail);
        Assert.DoesNotContain("+", mail);
        Assert.InRange(mail.Length, 1000, 2000);
    }

    [Fact]
    public void The_running_games_log_is_kept_even_when_the_clock_has_gone_back()
    {
        _host = new HeadlessHost();
        // Eleven names from a far future sort after the running game's own. Ten files stay, and
        // the own one must be among them although it looks the oldest.
        for (var i = 10; i < 21; i++) File.WriteAllText(Path.Combine(Host.Settings.DataFolder, $"Log209901010000{i}.txt"), "");
        LogFile.Begin();
        var kept = Directory.GetFiles(Host.Settings.DataFolder, "Log*.txt");
        Assert.Contains(LogFile.Name, kept);
        Assert.Equal(10, kept.Length);
    }

    [Fact]
    public void Each_test_shows_how_it_went()
    {
        var panel = OpenPanel();
        panel.LoadModalWithTestSuite<Suite>("Debug/TestSuites/DebugTestSuite");
        var rows = SceneObject.FindFirst<TestSuiteView>()!.layout.GetAllInChildren<TestCaseView>().ToList();
        foreach (var row in rows) row.ActButton.Click();

        Assert.Equal(["fine", "own words", "broken", "second not met", "not now"], rows.Select(static row => row.details.Content));
        // Green is a success, red a failure, and magenta a precondition that was not met.
        Assert.Equal([new(0, 1, 0), new(0, 1, 0), new(1, 0, 0), new(1, 0, 1), new(1, 0, 1)], rows.Select(static row => row.resultImage.Color));
        Press("Close");
        _host.Frames(2);
        Assert.Null(SceneObject.FindFirst<TestSuiteView>());
        // A service that answers late.
        Suite.Late!(TestCaseResult.Create(TestCaseResultCode.Success, "nobody sees it"));
    }

    private void Start(bool isDebug, string connection, Action? register = null)
    {
        File.WriteAllText(Path.Combine(_packaged.FullName, "tables.json"), """{"version": 1, "configurations": [], "shared": []}""");
        ShippedDatabase.Make(_packaged.FullName, Path.Combine(_packaged.FullName, "DB", "game.db"));
        _host = new HeadlessHost(new HostSettings { PackagedFolder = _packaged.FullName, IsDebug = isDebug });
        FrameworkTemplates.Register();
        DebugTemplates.Register();
        register?.Invoke();
        // The text is spliced in after syncType, so connection has to be empty or begin with a
        // comma.
        Recipes.Register("Framework/Config/connection", () => new TextResource(Encoding.UTF8.GetBytes($$"""{"syncType": "Off"{{connection}}}""")));
        Recipes.Register("LumoMainController", static () => new SceneObject("Main controller"));
        SceneHost.Register("Start", static () => new SceneObject("Start").Add<GameInitializer>().openingScene = "Opening");
        SceneHost.Register("Opening", static () => new SceneObject("Shown"));
        SceneHost.Load("Start");
        Assert.True(_host.Until(static () => SceneObject.Find("Shown") is not null, 5));
    }

    private DebugPanel OpenPanel()
    {
        Start(true, "");
        Press("Debug");
        return SceneObject.FindFirst<DebugPanel>()!;
    }

    private void Press(string name) => _host.Tap(InterfaceSpace.ToScreen(SceneObject.Find(name)!.Transform.Position));

    private sealed class Suite : TestSuite
    {
        public static Action<TestCaseResult>? Late { get; private set; }

        [PostConstruct]
        public void Init()
        {
            AddTest(static answer => answer(TestCaseResult.CreateFromCondition(true, "fine", "broken")), "Good", "");
            // The empty message gives way to the test's own words; the answer is also kept, to be
            // given again after the view has closed.
            AddTest(static answer => (Late = answer)(TestCaseResult.Create(TestCaseResultCode.Success, "")), "Silent", "own words");
            AddTest(static answer => answer(TestCaseResult.CreateFromCondition(false, "fine", "broken")), "Bad", "");
            AddTest(static _ => Assert.Fail("Must not run"), "Second", "",
                [TestPrecondition.Create(static () => true, "first not met"), TestPrecondition.Create(static () => false, "second not met")]);
            AddTest(static _ => Assert.Fail("Must not run"), "Flag", "", isPreconditionMet: false, "not now");
        }
    }
}
