using Engine;

namespace Zelvora.Debugging;

/// <param name="context">The object that the line is about.</param>
/// <param name="message">Finished; it may hold braces.</param>
public delegate void LogDelegate(LogLevel level, object? context, string message);

/// <summary>Stands in front of the engine's log handler from its construction to the end of the run, and tells every line to others, too.</summary>
public sealed class DebugPanelLogger : ILogHandler
{
    private readonly ILogHandler _defaultLogHandler = Log.Handler;

    public DebugPanelLogger() => Log.Handler = this;

    /// <summary>Raised after the line was written, on the thread that logs it. Exceptions are only written.</summary>
    public event LogDelegate? OnLogEvent;

    public void Write(LogLevel level, string message, object? context)
    {
        _defaultLogHandler.Write(level, message, context);
        OnLogEvent?.Invoke(level, context, message);
    }

    public void LogException(Exception exception, object? context) => _defaultLogHandler.LogException(exception, context);
}
