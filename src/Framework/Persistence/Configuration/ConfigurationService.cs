using Engine;
using Zelvora.Data;

namespace Zelvora.Persistence;

/// <summary>What the configuration document "connection" says, above all the game server's address.</summary>
public sealed class ConfigurationService
{
    /// <summary>Answered for what the document doesn't say.</summary>
    public const string Missing = "N/A";

    private DataElement _connConfig = DataElement.Null;

    [PostConstruct]
    public void Init() => _connConfig = ConfigurationDocuments.Get("connection");

    public string GetConfigParam(string key) => _connConfig.ContainsKey(key) ? _connConfig[key] : Missing;

    public string GetServerUrl() => GetConfigParam("server");
}
