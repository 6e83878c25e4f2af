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
        Tell($"{exception.GetType().Name}: {exception.Message}", exception.StackTrace ?? "", LogLevel.Exception);
    }

    public static void Write(LogLevel level, string message, object? context = null)
    {
        if (level < Least) return;
        _handler.Write(level, message, context);
        Tell(message, level >= LogLevel.Error ? Environment.StackTrace : "", level);
    }

    /// <summary>Who logs is often just saving itself from another error, or is a thread that would end the program with this one.</summary>
    private static void Tell(string text, string calls, LogLevel level)
    {
        try
        {
            Written?.Invoke(text, calls, level);
        }
        catch (Exception e)
        {
            _handler.LogException(e, null);
        }
    }

    internal static void Reset()
    {
        _handler = Console;
        Least = LogLevel.Info;
        Written = null;
    }
}
