/*
 * Collects log lines from whichever thread writes them and passes them to the log file in batches.
 * OnCreated lets the first instance subscribe to the engine's log, and OnLogMessageThread then
 * filters each line and queues it under _guard. Each physics step calls Refresh, which hands Write
 * to FileWork when lines wait, no write is running and no pause is left. Write takes lines out of
 * the queue only after the file has them, so a failed write loses none of them. End unsubscribes
 * and starts a last Write.
 */
using System.Globalization;
using System.Text;
using Engine;
using Lumora.App;
using Zelvora.Debugging;
using EngineLevel = Engine.LogLevel;

namespace Game.Debug;

/// <summary>Copies the engine's log into <see cref="LogFile"/>, from its creation to the end of the run. A second one removes itself.</summary>
public sealed class DebugHelper : ComponentSingletonManager<DebugHelper>
{
    /// <summary>While nothing can be written, what comes after them is lost.</summary>
    private const int MostWaiting = 10_000;

    private const double SecondsAfterFailure = 5;

    private static bool m_isInited;

    /// <summary>
    /// Every engine level needs an entry, because the lookups use the indexer, which throws for a
    /// missing key. Logging threads read it without the lock, as nothing changes it after
    /// construction.
    /// </summary>
    private readonly Dictionary<EngineLevel, LogLevel> logTypeLevelDict = new()
    {
        [EngineLevel.Debug] = LogLevel.LOG,
        [EngineLevel.Info] = LogLevel.LOG,
        [EngineLevel.Warning] = LogLevel.WARNING,
        [EngineLevel.Assertion] = LogLevel.ERROR,
        [EngineLevel.Error] = LogLevel.ERROR,
        [EngineLevel.Exception] = LogLevel.ERROR,
    };

    private readonly Lock _guard = new();
    private readonly Queue<LogItem> m_vLogs = new();
    private volatile bool _isWriting;
    private double _pause;

    /// <summary>Lines below it are not written.</summary>
    [Setting] public LogLevel SaveLogLevel { get; set; }

    /// <summary>Each run replaces the file of the one before.</summary>
    [Setting] public bool IsSameFile { get; set; }

    public enum LogLevel
    {
        LOG = 0,
        WARNING = 1,
        ERROR = 2,
    }

    public readonly record struct LogItem(string messageString, string stackTrace, EngineLevel logType, DateTime time);

    static DebugHelper() => Host.OnReset(static () => m_isInited = false);

    public override void OnCreated()
    {
        if (!m_isInited)
        {
            Init();
            return;
        }
        Log.Info("existed logfile object, break");
        // This takes the whole object with it, including other components that were put beside
        // this one.
        SceneObject.Destroy(Object);
    }

    private void Init()
    {
        if (Object.Parent is null) Object.KeepAcrossScenes();
        m_isInited = true;
        // The task wraps what went wrong in an AggregateException, so the useful message is that
        // of the inner exception.
        FileWork.Do(() => LogFile.Begin(IsSameFile)).ContinueWith(beginning =>
            Report(beginning.Exception is { } e ? $"There is no log file: {e.InnerException!.Message}" : $"Log file created: {LogFile.Name}"));
        Log.Written += OnLogMessageThread;
        AtEnd(End);
        Log.Info("The log is written from here on");
    }

    private void End()
    {
        Log.Written -= OnLogMessageThread;
        FileWork.Do(Write);
    }

    /// <summary>On the thread that logs.</summary>
    public void OnLogMessageThread(string condition, string stackTrace, EngineLevel type)
    {
        // With SaveLogLevel at WARNING, an Info line maps to LOG, 0 < 1, and is dropped, while an
        // Assertion maps to ERROR and is kept.
        if (logTypeLevelDict[type] < SaveLogLevel) return;
        lock (_guard)
        {
            if (m_vLogs.Count < MostWaiting) m_vLogs.Enqueue(new LogItem(condition, stackTrace, type, DateTime.Now));
        }
    }

    /// <inheritdoc cref="OnLogMessageThread"/>
    public void OnLogMessage(string condition, string stackTrace, EngineLevel type) => OnLogMessageThread(condition, stackTrace, type);

    public override void OnPhysicsStep()
    {
        if (m_isInited) Refresh(Time.FixedStep);
    }

    /// <summary>Writes everything that waits.</summary>
    public void Refresh(float fixedDeltaTime)
    {
        // The order matters: the pause runs down only while no write is under way, and only by the
        // time of physics steps.
        if (_isWriting || (_pause -= fixedDeltaTime) > 0 || m_vLogs.Count == 0) return;
        _isWriting = true;
        FileWork.Do(Write);
    }

    /// <summary>On another thread. What can't be written waits for the next time.</summary>
    private void Write()
    {
        try
        {
            LogItem[] waiting;
            lock (_guard) waiting = [.. m_vLogs];
            var lines = new StringBuilder();
            foreach (var item in waiting) lines.Append(LineOf(item)).Append('\n');
            LogFile.Append(lines.ToString());
            // New lines join at the tail only, so the first waiting.Length entries are still the
            // ones just written. Lines logged during the write stay for the next one.
            lock (_guard)
                for (var i = 0; i < waiting.Length; i++) m_vLogs.Dequeue();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Set before the finally block clears the volatile _isWriting, so a Refresh that sees
            // the write ended sees the pause, too.
            _pause = SecondsAfterFailure;
            Report($"The log can't be written: {e.Message}");
        }
        finally
        {
            _isWriting = false;
        }
    }

    private string LineOf(LogItem item)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{item.time:HH:mm:ss.ff}-[{item.logType}]{item.messageString}");
        return logTypeLevelDict[item.logType] == LogLevel.ERROR ? $"{line}==>{item.stackTrace}" : line;
    }

    /// <summary>Past the file, which must not be written because it was written.</summary>
    private static void Report(string what) => Log.Handler.Write(EngineLevel.Info, what, null);
}
