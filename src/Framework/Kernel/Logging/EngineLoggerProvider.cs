/*
 * Makes one delegate per severity that formats a line and hands it to the engine's log. CoreLogger
 * reads them once, when the provider is set, and filters before it calls them, so nothing is
 * dropped here.
 */
using System.Globalization;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Writes to the engine's log, with the game time.</summary>
public sealed class EngineLoggerProvider : ILoggerProvider
{
    /// <summary>
    /// Trace to Notice share the engine's Info level; only the severity in the text tells them
    /// apart.
    /// </summary>
    public Action<string, string> LogTrace { get; } = Writer(Severity.Trace, LogLevel.Info);
    public Action<string, string> LogInfo { get; } = Writer(Severity.Info, LogLevel.Info);
    public Action<string, string> LogDebug { get; } = Writer(Severity.Debug, LogLevel.Info);
    public Action<string, string> LogNotice { get; } = Writer(Severity.Notice, LogLevel.Info);
    public Action<string, string> LogWarning { get; } = Writer(Severity.Warning, LogLevel.Warning);
    public Action<string, string> LogError { get; } = Writer(Severity.Error, LogLevel.Error);
    public Action<string, string> LogCritical { get; } = Writer(Severity.Critical, LogLevel.Error);

    /// <summary>
    /// The time is read when a line is written, and the invariant culture keeps its decimal point,
    /// as in "1.5:Warning:".
    /// </summary>
    private static Action<string, string> Writer(Severity severity, LogLevel level) => (module, message) =>
        Log.Write(level, string.Create(CultureInfo.InvariantCulture, $"{(float)Time.Now}:{severity}:                  {module}:{message}"));
}
