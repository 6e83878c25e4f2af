namespace Zelvora.Kernel;

/// <summary>How loudly a task tells that one of its steps failed; the task ends with <see cref="TaskEnding.Exception"/> in any case.</summary>
public enum ExceptionHandling
{
    ReportAsError = 0,
    Ignore = 1,

    /// <summary>The error also reaches whoever steps the routine.</summary>
    Raise = 2,
}
