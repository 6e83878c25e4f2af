namespace Zelvora.Kernel;

/// <summary>Where the framework's log lines go: a writer for each severity, which takes the module's name and the message.</summary>
public interface ILoggerProvider
{
    Action<string, string> LogTrace { get; }
    Action<string, string> LogInfo { get; }
    Action<string, string> LogDebug { get; }
    Action<string, string> LogNotice { get; }
    Action<string, string> LogWarning { get; }
    Action<string, string> LogError { get; }
    Action<string, string> LogCritical { get; }
}
