using Zelvora.Kernel;

namespace Zelvora.Persistence;

public sealed class SdkConfigData : IConfigData
{
    public string id = "";
    public List<BindingData> bindings = [];

    public string GetTableName() => "sdk_config";

    public string GetId() => id;

    public List<BindingData> GetBindings() => bindings;

    public string ToLogString() => $"SdkConfigData: Bindings:{bindings.ArrayString()}";

    public IConfigData Clone() => new SdkConfigData { id = id, bindings = bindings.ConvertAll(static binding => binding.Clone()) };
}
