namespace Engine;

/// <summary>The engine's log: one replaceable handler, called on whichever thread logs.</summary>
public static class Log
{
    private static readonly ILogHandler Console = new ConsoleLog();
    private static ILogHandler _handler = Console;

    public static ILogHandler Handler { get => _handler; set => _handler = value; }

    /// <summary>Lines below this level are dropped.</summary>
    public static LogLevel Least { get; set; } = LogLevel.Info;

    /// <summary>
    /// Raised for every line and exception that was written, on the thread that logged it: the text, the calls that led to an error, the level.
    /// </summary>
    public static event Action<string, string, LogLevel>? Written;

    public static void Debug(string message, object? context = null) => Write(LogLevel.Debug, message, context);

    public static void Info(string message, object? context = null) => Write(LogLevel.Info, message, context);

    public static void Warning(string message, object? context = null) => Write(LogLevel.Warning, message, context);

    public static void Error(string message, object? context = null) => Write(LogLevel.Error, message, context);

    public static void Exception(Exception exception, object? context = null)
    {
        _handler.LogException(exception, context);
        Written?.Invoke($"{exception.GetType().Name}: {exception.Message}", exception.StackTrace ?? "", LogLevel.Exception);
    }

    public static void Write(LogLevel level, string message, object? context = null)
    {
        if (level < Least) return;
        _handler.Write(level, message, context);
        Written?.Invoke(message, level >= LogLevel.Error ? Environment.StackTrace : "", level);
    }

    internal static void Reset()
    {
        _handler = Console;
        Least = LogLevel.Info;
        Written = null;
    }
}
