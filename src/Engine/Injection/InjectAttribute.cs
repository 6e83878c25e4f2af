namespace Engine;

/// <summary>Marks a member that the injector fills, or the constructor that it calls. A name asks for a named binding.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Constructor | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}
