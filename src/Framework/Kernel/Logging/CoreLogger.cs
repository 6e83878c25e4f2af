using System.Globalization;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The framework's log: each line belongs to a module, and passes when the module's threshold is at most the line's severity.
/// Info and Debug lines also need <see cref="Enabled"/>. Passing lines go to the engine's log.
/// </summary>
public static class CoreLogger
{
    public const string DefaultModuleName = "Default";
    public const int MaxModules = 100;

    private static readonly List<LoggerModule> Table = [new(DefaultModuleName)];

    static CoreLogger() => Host.OnReset(Reset);

    /// <summary>Set by <see cref="SdkSettingsData.IsCoreLoggerEnabled"/>; without it Info and Debug lines are dropped.</summary>
    public static bool Enabled { get; set; }

    public static IEnumerable<string> Modules => Table.Select(m => m.Name);

    /// <summary>The number of the module of that name, registered when it is new. Numbers never change in a run.</summary>
    public static int RegisterModule(string name)
    {
        var known = Table.FindIndex(m => m.Name == name);
        if (known >= 0) return known;
        if (Table.Count >= MaxModules)
        {
            LogWarning("Logger", $"unable to register module {name} - too many modules already!");
            return 0;
        }
        Table.Add(new LoggerModule(name) { Threshold = Table[0].Threshold });
        return Table.Count - 1;
    }

    public static void SetThreshold(string name, int threshold) => Table[RegisterModule(name)].Threshold = threshold;

    public static void LogTrace(int module, string message) => Write(Severity.Trace, Table[module], message);
    public static void LogInfo(int module, string message) => Write(Severity.Info, Table[module], message);
    public static void LogDebug(int module, string message) => Write(Severity.Debug, Table[module], message);
    public static void LogNotice(int module, string message) => Write(Severity.Notice, Table[module], message);
    public static void LogWarning(int module, string message) => Write(Severity.Warning, Table[module], message);
    public static void LogError(int module, string message) => Write(Severity.Error, Table[module], message);
    public static void LogTrace(string module, string message) => Write(Severity.Trace, Find(module), message, module);
    public static void LogInfo(string module, string message) => Write(Severity.Info, Find(module), message, module);
    public static void LogDebug(string module, string message) => Write(Severity.Debug, Find(module), message, module);
    public static void LogNotice(string module, string message) => Write(Severity.Notice, Find(module), message, module);
    public static void LogWarning(string module, string message) => Write(Severity.Warning, Find(module), message, module);
    public static void LogError(string module, string message) => Write(Severity.Error, Find(module), message, module);

    private static LoggerModule Find(string name) => Table.Find(m => m.Name == name) ?? Table[0];

    private static void Write(Severity severity, LoggerModule module, string message, string? name = null)
    {
        if (severity is Severity.Info or Severity.Debug && !Enabled) return;
        if (severity != Severity.Trace && module.Threshold > (int)severity) return;
        var level = severity switch
        {
            >= Severity.Error => LogLevel.Error,
            Severity.Warning => LogLevel.Warning,
            _ => LogLevel.Info,
        };
        Log.Write(level, string.Create(CultureInfo.InvariantCulture,
            $"{(float)Time.Now}:{severity}:                  {name ?? module.Name}:{message}"));
    }

    private static void Reset()
    {
        Table.Clear();
        Table.Add(new LoggerModule(DefaultModuleName));
        Enabled = false;
        LoggerModules.Register();
    }

    private sealed class LoggerModule(string name)
    {
        public string Name => name;

        public int Threshold { get; set; }
    }
}
