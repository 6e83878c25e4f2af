namespace Zelvora.Persistence;

/// <summary>A text in one language, which a server may change.</summary>
public sealed class TextConfigData : IConfigData
{
    public string id = "";
    public string key = "";
    public string value = "";
    public string lang = "";

    public string GetTableName() => "text_config";

    public string GetId() => id;

    public string ToLogString() => $"TextConfigData: Id:{id}, Key: {key}, Value: {value}, Lang:{lang}";
}
