namespace Engine;

public sealed class PreferencesException(string message, Exception inner) : Exception(message, inner);
