namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    private static readonly Dictionary<string, object> Documents = [];

    /// <summary>Sets the loggers' thresholds from the document "logger".</summary>
    private void LoadLoggerConfig() { }
}
