namespace Zelvora.Persistence;

public sealed class SdkConfigModel : ConfigModel<SdkConfigData>
{
    /// <summary>The providers that the start binds.</summary>
    public IReadOnlyList<BindingData> GetBindings() => Find("Bindings")?.bindings ?? [];
}
