namespace Zelvora.Kernel;

/// <summary>Info ranks below Debug: a threshold of Debug drops Info lines.</summary>
public enum Severity
{
    Trace = 100,
    Info = 200,
    Debug = 300,
    Notice = 400,
    Warning = 500,
    Error = 600,
    Critical = 700,
}
