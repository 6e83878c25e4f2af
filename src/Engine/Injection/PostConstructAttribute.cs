namespace Engine;

/// <summary>Marks the method that the injector calls once, after all members are filled.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PostConstructAttribute : Attribute;
