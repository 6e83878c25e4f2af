using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The framework's log: each line belongs to a module, and passes when the module's threshold is at most the line's severity.
/// Info and Debug lines also need <see cref="Enabled"/>. Passing lines go to <see cref="Provider"/>, by default the engine's log. A module
/// is meant by its name or, faster, by its number.
/// </summary>
public static class CoreLogger
{
    public const string DefaultModuleName = "Default";
    public const int MaxModules = 100;

    private static readonly List<LoggerModule> Table = [];
    private static readonly DefaultingDictionary<string, LoggerModule> ByName = [];

    private static ILoggerProvider _provider = null!;

    /// <summary>The provider's, one for each severity.</summary>
    private static Action<string, string>[] _writers = [];

    static CoreLogger()
    {
        Host.OnReset(Reset);
        Clear();
    }

    /// <summary>Set by <see cref="SdkSettingsData.IsCoreLoggerEnabled"/>; without it Info and Debug lines are dropped.</summary>
    public static bool Enabled { get; set; }

    /// <summary>Writes the lines that pass. Its writers are read once, when it is set.</summary>
    public static ILoggerProvider Provider
    {
        get => _provider;
        set
        {
            if (value != _provider) SetProvider(value);
        }
    }

    /// <summary>By their numbers. Whoever walks through them may register more.</summary>
    public static IEnumerable<string> Modules
    {
        get
        {
            for (var i = 0; i < Table.Count; i++) yield return Table[i].Name;
        }
    }

    /// <summary>Reads the writers also of the one that is there already.</summary>
    public static void SetProvider(ILoggerProvider provider)
    {
        _writers =
        [
            provider.LogTrace, provider.LogInfo, provider.LogDebug, provider.LogNotice, provider.LogWarning, provider.LogError, provider.LogCritical,
        ];
        _provider = provider;
    }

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
        LogDebug("Logger", $"module {name} registered as {Table.Count}");
        Add(new LoggerModule(name) { Threshold = Table[0].Threshold });
        return Table.Count - 1;
    }

    /// <param name="name">Of the module.</param>
    /// <param name="defaultThreshold">For a new one; a known one keeps its own.</param>
    public static int RegisterModule(string name, int defaultThreshold)
    {
        var count = Table.Count;
        var module = RegisterModule(name);
        if (Table.Count > count) SetThreshold(module, defaultThreshold);
        return module;
    }

    public static int GetThreshold(int module) => Table[module].Threshold;

    /// <summary>An unknown name has the default module's.</summary>
    public static int GetThreshold(string name) => Find(name).Threshold;

    /// <summary>Of the default module, which new ones take over.</summary>
    public static void SetThreshold(int threshold) => Table[0].Threshold = threshold;

    public static void SetThreshold(int module, int threshold) => Table[module].Threshold = threshold;

    public static void SetThreshold(string name, int threshold) => Table[RegisterModule(name)].Threshold = threshold;

    public static void LogTrace(string message) => LogTrace(0, message);
    public static void LogInfo(string message) => LogInfo(0, message);
    public static void LogDebug(string message) => LogDebug(0, message);
    public static void LogNotice(string message) => LogNotice(0, message);
    public static void LogWarning(string message) => LogWarning(0, message);
    public static void LogError(string message) => LogError(0, message);
    public static void LogCritical(string message) => LogCritical(0, message);

    public static void LogTrace(int module, string message) => Write(Severity.Trace, Table[module], message);
    public static void LogInfo(int module, string message) => Write(Severity.Info, Table[module], message);
    public static void LogDebug(int module, string message) => Write(Severity.Debug, Table[module], message);
    public static void LogNotice(int module, string message) => Write(Severity.Notice, Table[module], message);
    public static void LogWarning(int module, string message) => Write(Severity.Warning, Table[module], message);
    public static void LogError(int module, string message) => Write(Severity.Error, Table[module], message);
    public static void LogCritical(int module, string message) => Write(Severity.Critical, Table[module], message);

    public static void LogTrace(string module, string message) => Write(Severity.Trace, Find(module), message, module);
    public static void LogInfo(string module, string message) => Write(Severity.Info, Find(module), message, module);
    public static void LogDebug(string module, string message) => Write(Severity.Debug, Find(module), message, module);
    public static void LogNotice(string module, string message) => Write(Severity.Notice, Find(module), message, module);
    public static void LogWarning(string module, string message) => Write(Severity.Warning, Find(module), message, module);
    public static void LogError(string module, string message) => Write(Severity.Error, Find(module), message, module);
    public static void LogCritical(string module, string message) => Write(Severity.Critical, Find(module), message, module);

    /// <summary>A line of any severity, written as an error, a warning or, below those, for debugging.</summary>
    public static void Log(int severity, int module, string message) => Write(Round(severity), Table[module], message);

    /// <inheritdoc cref="Log(int, int, string)"/>
    public static void Log(int severity, string module, string message) => Write(Round(severity), Find(module), message, module);

    public static void Log(string module, Exception exception) => LogError(module, exception.Message);

    private static Severity Round(int severity) => severity switch
    {
        >= (int)Severity.Error => Severity.Error,
        >= (int)Severity.Warning => Severity.Warning,
        _ => Severity.Debug,
    };

    private static LoggerModule Find(string name) => ByName[name]!;

    private static void Write(Severity severity, LoggerModule module, string message, string? name = null)
    {
        if (severity is Severity.Info or Severity.Debug && !Enabled) return;
        if (severity != Severity.Trace && module.Threshold > (int)severity) return;
        _writers[(int)severity / 100 - 1](name ?? module.Name, message);
    }

    private static void Reset()
    {
        Clear();
        LoggerModules.Register();
    }

    private static void Clear()
    {
        Table.Clear();
        ByName.Clear();
        Add(ByName.Default = new LoggerModule(DefaultModuleName));
        Enabled = false;
        SetProvider(new EngineLoggerProvider());
    }

    private static void Add(LoggerModule module)
    {
        Table.Add(module);
        ByName.Add(module.Name, module);
    }

    private sealed class LoggerModule(string name)
    {
        public string Name => name;

        public int Threshold { get; set; }
    }
}
