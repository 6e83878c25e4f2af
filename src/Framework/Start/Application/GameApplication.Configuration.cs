using Zelvora.Data;

namespace Zelvora.Kernel;

/// <summary>The ways to settings and resources that it offers to all; the layers below have them from where they are kept.</summary>
public sealed partial class GameApplication
{
    /// <inheritdoc cref="FrameworkResources.Load{T}"/>
    public static T? LoadFrameworkResource<T>(string name) where T : class => FrameworkResources.Load<T>(name);

    /// <inheritdoc cref="FrameworkResources.Load"/>
    public static object? LoadFrameworkResource(string name) => FrameworkResources.Load(name);

    /// <inheritdoc cref="FrameworkResources.LoadAll{T}"/>
    public static List<T> LoadCascadingFrameworkResource<T>(string name) where T : class => FrameworkResources.LoadAll<T>(name);

    /// <inheritdoc cref="ConfigurationDocuments.Get"/>
    public static DataElement GetConfiguration(string id) => ConfigurationDocuments.Get(id);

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
        public DataElement GetConfiguration(string id) => ConfigurationDocuments.Get(id);
    }
}
