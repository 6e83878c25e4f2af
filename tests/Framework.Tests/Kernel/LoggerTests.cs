/*
 * Checks how log lines are filtered and passed on, and how thresholds are read from configuration.
 * The first test hands CoreLogger a provider that records what it is given. The second registers
 * two configuration documents, one local and one general, and compares the thresholds that result.
 */
using System.Text;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class LoggerTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Log_lines_pass_by_severity_and_go_to_the_provider()
    {
        var lines = new Lines();
        CoreLogger.Provider = lines;
        var module = CoreLogger.RegisterModule("Cakes", (int)Severity.Warning);
        CoreLogger.LogInfo("not switched on");
        CoreLogger.Enabled = true;
        CoreLogger.LogInfo("info");
        CoreLogger.LogNotice(module, "below the threshold");
        // 599 lies between Warning at 500 and Error at 600, so it passes the module's threshold.
        CoreLogger.Log(599, module, "warning");
        // A module that was never registered can log as well.
        CoreLogger.Log(650, "Nobody", "error");
        // A trace passes although the module asks for warnings.
        CoreLogger.LogTrace(module, "trace");
        Assert.Equal("Default:info Cakes:warning Nobody:error Cakes:trace", string.Join(' ', lines.Written));
        // One reading for each of the seven delegates: they are fetched when the provider is set
        // and not again for each line.
        Assert.Equal(7, lines.Readings);
        // Names are matched by case; one that doesn't match becomes Trace.
        Assert.Equal((Severity.Notice, Severity.Trace), (Severity.ParseSeverity("Notice"), Severity.ParseSeverity("notice")));
    }

    /// <summary>
    /// SceneManager is in both documents, and the local one wins over Critical. Tasks is in
    /// neither, so it gets the local Default, or 0 without one. Cakes keeps the general Notice,
    /// 400, in all rows. A number in place of a name isn't taken as a threshold: 300 ends up as
    /// 100.
    /// </summary>
    [Theory]
    [InlineData("""{"Default": "Warning", "SceneManager": "Verbose"}""", 100, 500)]
    [InlineData("""{"SceneManager": "Error"}""", 600, 0)]
    [InlineData("""{"SceneManager": 300}""", 100, 0)]
    public void The_more_specific_folder_wins_key_by_key(string document, int sceneManager, int others)
    {
        Register("LocalFramework/Config/logger", document);
        Register("Framework/Config/logger", """{"SceneManager": "Critical", "Cakes": "Notice"}""");
        GameApplication.LoadLoggerConfig();
        Assert.Equal(
            (sceneManager, others, 400),
            (CoreLogger.GetThreshold("SceneManager"), CoreLogger.GetThreshold("Tasks"), CoreLogger.GetThreshold("Cakes")));
        Assert.Same(GameApplication.GetConfiguration("logger"), GameApplication.GetConfiguration("logger"));

        static void Register(string path, string text) => Recipes.Register(path, () => new TextResource(Encoding.UTF8.GetBytes(text)));
    }

    private sealed class Lines : ILoggerProvider
    {
        public List<string> Written { get; } = [];

        public Action<string, string> LogTrace => Writer;
        public Action<string, string> LogInfo => Writer;
        public Action<string, string> LogDebug => Writer;
        public Action<string, string> LogNotice => Writer;
        public Action<string, string> LogWarning => Writer;
        public Action<string, string> LogError => Writer;
        public Action<string, string> LogCritical => Writer;

        public int Readings { get; private set; }

        /// <summary>
        /// The same writer serves all severities, so the recorded text shows the module and message
        /// but not which delegate was called.
        /// </summary>
        private Action<string, string> Writer
        {
            get
            {
                Readings++;
                return Write;
            }
        }

        private void Write(string module, string message) => Written.Add($"{module}:{message}");
    }
}
