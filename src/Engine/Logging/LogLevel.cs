namespace Engine;

public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
    Assertion,
    Exception,
}
