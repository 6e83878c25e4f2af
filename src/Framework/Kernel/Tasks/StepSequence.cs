using System.Collections;

namespace Zelvora.Kernel;

/// <param name="maker">Makes the routine of each run.</param>
/// <param name="result">Read once at each run's end.</param>
/// <param name="estimatedIterations">Steps that a run is expected to take.</param>
/// <param name="name">For logs.</param>
internal class StepSequence<T>(Func<IEnumerator> maker, Func<T?> result, int estimatedIterations, string name) : IEnumerableAction<T>
{
    public event Action<T?>? ResultSet;

    public string Name => name;

    public IEnumerator Run() => Run(maker());

    public float EstimateProgress(int iteration) => (float)iteration / Math.Max(1, estimatedIterations);

    private IEnumerator Run(IEnumerator steps)
    {
        try
        {
            while (steps.MoveNext()) yield return steps.Current;
            ResultSet?.Invoke(result());
        }
        finally
        {
            (steps as IDisposable)?.Dispose();
        }
    }
}

internal sealed class StepSequence(Func<IEnumerator> maker, int estimatedIterations, string name)
    : StepSequence<object>(maker, static () => null, estimatedIterations, name), IEnumerableAction;
