namespace Engine;

public sealed class InjectionException(string message) : Exception(message);
