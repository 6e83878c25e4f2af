using System.Collections;

namespace Zelvora.Kernel;

public static partial class EnumerableAction
{
    /// <summary>A step sequence with a result.</summary>
    /// <param name="actionFactory">Makes the routine of each run.</param>
    /// <param name="resultGetter">Read once at each run's end.</param>
    /// <param name="estimatedIterations">Steps that a run is expected to take.</param>
    /// <param name="name">For logs.</param>
    public class Action<T>(Func<IEnumerator> actionFactory, Func<T?> resultGetter, int estimatedIterations, string name) : IEnumerableAction<T>
    {
        public event System.Action<T?>? ResultSet;

        public string Name => name;

        public IEnumerator Run() => Run(actionFactory());

        public IEnumerator Run(System.Action<T?> handler)
        {
            ResultSet += handler;
            return Run();
        }

        public float EstimateProgress(int iteration) => (float)iteration / Math.Max(1, estimatedIterations);

        private IEnumerator Run(IEnumerator steps)
        {
            try
            {
                while (steps.MoveNext()) yield return steps.Current;
                ResultSet?.Invoke(resultGetter());
            }
            finally
            {
                (steps as IDisposable)?.Dispose();
            }
        }
    }

    /// <summary>A step sequence without a result.</summary>
    public sealed class Action(Func<IEnumerator> actionFactory, int estimatedIterations, string name)
        : Action<object>(actionFactory, static () => null, estimatedIterations, name), IEnumerableAction;
}
