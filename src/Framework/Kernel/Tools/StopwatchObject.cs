using System.Diagnostics;

namespace Zelvora.Kernel;

/// <summary>A measurement with the name that its user gives it. It stands still until somebody starts it.</summary>
public sealed class StopwatchObject
{
    public Stopwatch stopwatch { get; } = new();

    public string id { get; set; } = "";
}
