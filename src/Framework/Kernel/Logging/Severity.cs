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

public static class SeverityExtensions
{
    extension(Severity)
    {
        /// <summary>The severity of exactly that name; any other text means <see cref="Severity.Trace"/>.</summary>
        public static Severity ParseSeverity(string? name) =>
            Enum.GetValues<Severity>().FirstOrDefault(severity => severity.ToString() == name, Severity.Trace);
    }
}
