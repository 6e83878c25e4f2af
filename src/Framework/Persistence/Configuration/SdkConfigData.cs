namespace Zelvora.Persistence;

public sealed class SdkConfigData : IConfigData
{
    public string id = "";
    public List<BindingData> bindings = [];

    public string GetTableName() => "sdk_config";

    public string GetId() => id;
}
