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
    public static DataElement GetConfiguration(string id)
    {
        if (id.Length == 0) id = DefaultConfigName;
        if (Documents.TryGetValue(id, out var known)) return known;
        var texts = LoadCascadingFrameworkResource<TextResource>($"Config/{id}");
        if (texts.Count == 0) return DataElement.Null;
        var document = Read(id, texts[0]);
        foreach (var text in texts.Skip(1)) document.Merge(Read(id, text));
        return Documents[id] = document;
    }

    /// <summary>A text that is no JSON counts as an empty one: the game starts with its defaults.</summary>
    private static DataElement Read(string id, TextResource text)
    {
        try
        {
            return DataElement.Parse(text.Text);
        }
        catch (FormatException e)
        {
            Error($"the configuration document {id} can't be read: {e.Message}");
            return new DataObject();
        }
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
