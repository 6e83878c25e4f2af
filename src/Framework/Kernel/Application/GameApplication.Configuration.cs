using Engine;
using Zelvora.Data;

namespace Zelvora.Kernel;

/// <summary>Configuration documents: JSON texts under "Config/" in the framework folders, the more specific folder's keys first.</summary>
public sealed partial class GameApplication
{
    private static readonly Dictionary<string, DataElement> Documents = [];

    /// <summary>The document of that name, the same object for everybody; <see cref="DataElement.Null"/> when no folder has it.</summary>
    /// <exception cref="FormatException">A text is no JSON.</exception>
    public static DataElement GetConfiguration(string id)
    {
        if (Documents.TryGetValue(id, out var known)) return known;
        var texts = LoadCascadingFrameworkResource<TextResource>($"Config/{id}");
        if (texts.Count == 0) return DataElement.Null;
        var document = DataElement.Parse(texts[0].Text);
        foreach (var text in texts.Skip(1)) document.Merge(DataElement.Parse(text.Text));
        return Documents[id] = document;
    }

    /// <summary>Sets the global switch from the settings, and the loggers' thresholds from the document "logger": all to its "Default", then those that it names.</summary>
    private static void LoadLoggerConfig()
    {
        SdkSettingsData.Load();
        var document = GetConfiguration("logger");
        if (document.IsNull) return;
        var others = document.ContainsKey(CoreLogger.DefaultModuleName) ? (int)Severity.ParseSeverity(document[CoreLogger.DefaultModuleName]) : 0;
        foreach (var module in CoreLogger.Modules.ToList()) CoreLogger.SetThreshold(module, others);
        foreach (var (module, severity) in document.GetDataPairs()) CoreLogger.SetThreshold(module, (int)Severity.ParseSeverity(severity));
    }
}
