using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>Names a provider for an interface, as the injector's bindings from data read it.</summary>
public sealed class BindingData
{
    public string Bind = "";
    public string To = "";
    public List<string> Options = [];

    public BindingData Clone() => new() { Bind = Bind, To = To, Options = [.. Options] };

    public override string ToString() => $"{{ Bind:{Bind}, To:{To}, Options:{Options.ArrayString()} }}";
}
