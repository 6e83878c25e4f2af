using Engine;
using Zelvora.Data;

namespace Zelvora.Kernel;

/// <summary>Configuration documents: JSON texts under "Config/" in the framework folders, the more specific folder's keys first.</summary>
public sealed partial class GameApplication
{
    private const string DefaultConfigName = "gameConfig";

    private static readonly Dictionary<string, DataElement> Documents = [];

    /// <summary>
    /// The document of that name, the same object for everybody; <see cref="DataElement.Null"/> when no folder has it. Without a name it is
    /// the game's own.
    /// </summary>
    /// <exception cref="FormatException">A text is no JSON.</exception>
    public static DataElement GetConfiguration(string id)
    {
        if (id.Length == 0) id = DefaultConfigName;
        if (Documents.TryGetValue(id, out var known)) return known;
        var texts = LoadCascadingFrameworkResource<TextResource>($"Config/{id}");
        if (texts.Count == 0) return DataElement.Null;
        var document = DataElement.Parse(texts[0].Text);
        foreach (var text in texts.Skip(1)) document.Merge(DataElement.Parse(text.Text));
        return Documents[id] = document;
    }

    /// <summary>Sets the global switch from the settings, and the loggers' thresholds from the document "logger": all to its "Default", then those that it names.</summary>
    public static void LoadLoggerConfig()
    {
        SdkSettingsData.Load();
        var document = GetConfiguration("logger");
        if (document.IsNull) return;
        Debug("/////////////////////////// setting logger thresholds ////////////////////////");
        var others = document.ContainsKey(CoreLogger.DefaultModuleName) ? (int)Severity.ParseSeverity(document[CoreLogger.DefaultModuleName]) : 0;
        foreach (var module in CoreLogger.Modules) CoreLogger.SetThreshold(module, others);
        foreach (var (module, severity) in document.GetDataPairs()) CoreLogger.SetThreshold(module, (int)Severity.ParseSeverity(severity));
    }

    private sealed class ConfigurationServiceAdaptor : NullService, IConfigurationService
    {
        public DataElement GetConfiguration(string id) => GameApplication.GetConfiguration(id);
    }
}
