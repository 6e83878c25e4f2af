using Xunit.Sdk;
using Xunit.v3;

[assembly: OneAtATime]

/// <summary>There is one engine in a process, so tests take turns.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class OneAtATimeAttribute : Attribute, IParallelizationAttribute
{
    public ParallelAlgorithm? GetAlgorithm() => null;

    public int? GetMaxThreads() => null;

    public ParallelMode? GetMode() => ParallelMode.None;
}
