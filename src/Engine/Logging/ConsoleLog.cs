namespace Engine;

public sealed class ConsoleLog : ILogHandler
{
    public void Write(LogLevel level, string message, object? context) =>
        (level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(level == LogLevel.Info ? message : $"{level}: {message}");

    public void LogException(Exception exception, object? context) =>
        Console.Error.WriteLine(context is null ? $"Exception: {exception}" : $"Exception in {context}: {exception}");
}
