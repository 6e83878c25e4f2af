namespace Zelvora.Persistence;

/// <summary>A named setting of the game that a server may change.</summary>
public sealed class GeneralParameterConfigData : IConfigData
{
    public string id = "";

    /// <summary>"string", "int", "float" or "bool".</summary>
    public string type = "";

    public string value = "";

    /// <summary>For people.</summary>
    public string description = "";

    public string GetTableName() => "general_parameter_config";

    public string GetId() => id;

    public string ToLogString() => $"GeneralParameterConfigData: Id:{id}, Type:{type}, Value:{value}, Description:{description}";
}
