namespace Engine;

/// <summary>Receives every line on the thread that logs it; messages are data, never format texts.</summary>
public interface ILogHandler
{
    void Write(LogLevel level, string message, object? context);

    void Exception(Exception exception, object? context);
}
