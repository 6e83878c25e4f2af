namespace Engine;

public sealed class ConsoleLog : ILogHandler
{
    public void Write(LogLevel level, string message, object? context) =>
        Print(level >= LogLevel.Warning ? Console.Error : Console.Out, level == LogLevel.Info ? message : $"{level}: {message}");

    public void LogException(Exception exception, object? context) =>
        Print(Console.Error, context is null ? $"Exception: {exception}" : $"Exception in {context}: {exception}");

    /// <summary>Desktops write this to a file: when the disk is full, or the terminal gone, the game goes on without its log.</summary>
    private static void Print(TextWriter to, string line)
    {
        try
        {
            to.WriteLine(line);
        }
        catch (IOException)
        {
            // There is nobody left to tell.
        }
    }
}
