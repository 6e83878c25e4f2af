using System.Globalization;

namespace Engine;

/// <summary>Receives every line on the thread that logs it. Messages are data, never format texts, and nobody formats them again.</summary>
public interface ILogHandler
{
    void Write(LogLevel level, string message, object? context);

    void LogException(Exception exception, object? context);

    /// <summary>For who has a format text and its arguments: the line is written finished.</summary>
    void LogFormat(LogLevel level, object? context, string format, params object?[] arguments) =>
        Write(level, string.Format(CultureInfo.InvariantCulture, format, arguments), context);
}
