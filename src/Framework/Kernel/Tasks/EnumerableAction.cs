using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Makes step sequences and combines routines. Errors of what is combined reach whoever steps the result.</summary>
public static partial class EnumerableAction
{
    /// <summary>Does nothing.</summary>
    public static IEnumerableAction Null { get; } = Create(NullAction, 1, nameof(NullAction));

    public static IEnumerableAction Create(System.Action action) => Create(() => WrapAction(action));

    /// <summary>Ends when the test holds.</summary>
    public static IEnumerableAction Create(Func<bool> predicate) => Create(() => WaitForPredicate(predicate));

    public static IEnumerableAction Create(Func<IEnumerator> maker, int estimatedIterations = int.MaxValue, string name = "") =>
        new Action(maker, estimatedIterations, name);

    /// <param name="maker">Makes the routine of each run.</param>
    /// <param name="resultGetter">Asked at the end of each run.</param>
    public static IEnumerableAction<T> Create<T>(Func<IEnumerator> maker, Func<T?> resultGetter) => Create(maker, resultGetter, int.MaxValue, "");

    /// <inheritdoc cref="Create{T}(Func{IEnumerator}, Func{T})"/>
    /// <param name="maker">Makes the routine of each run.</param>
    /// <param name="resultGetter">Asked at the end of each run.</param>
    /// <param name="estimatedIterations">Steps that a run is expected to take.</param>
    /// <param name="name">For logs.</param>
    public static IEnumerableAction<T> Create<T>(
        Func<IEnumerator> maker, Func<T?> resultGetter, int estimatedIterations, string name = "<unkonwn>") =>
        new Action<T>(maker, resultGetter, estimatedIterations, name);

    public static IEnumerableAction Serialize(IEnumerable<IEnumerableAction> sequences) =>
        Create(Serialize(sequences.Select(static sequence => (Func<IEnumerator>)sequence.Run)));

    public static IEnumerableAction Concat(IEnumerableAction first, IEnumerableAction second) => Serialize([first, second]);

    public static Func<IEnumerator> Concat(Func<IEnumerator> first, Func<IEnumerator> second) => Serialize([first, second]);

    /// <summary>One after another. A routine is made when its turn comes, and one that ends at once costs no frame.</summary>
    public static Func<IEnumerator> Serialize(IEnumerable<Func<IEnumerator>> makers) => () => RunInSeries(makers);

    /// <summary>All at once, each at most a step a frame.</summary>
    public static Func<IEnumerator> Parallelize(IEnumerable<Func<IEnumerator>> makers) => () => RunSideBySide(makers);

    /// <inheritdoc cref="Parallelize"/>
    public static Func<IEnumerator> ParallelizeExpanded(IEnumerable<Func<IEnumerator>> makers) => Parallelize(makers);

    public static IEnumerator NullAction()
    {
        yield break;
    }

    /// <summary>Runs the action in the first step and ends in it.</summary>
    public static IEnumerator WrapAction(System.Action action)
    {
        action();
        yield break;
    }

    /// <summary>Tests at once, then once a frame.</summary>
    /// <param name="predicate">Not asked any more when the time is over.</param>
    /// <param name="timeout">Seconds of game time; less than 0 means none.</param>
    public static IEnumerator WaitForPredicate(Func<bool> predicate, double timeout = -1)
    {
        var began = Time.Now;
        while ((timeout < 0 || Time.Now - began <= timeout) && !predicate()) yield return null;
    }

    /// <summary>One action a frame.</summary>
    public static IEnumerator FromActions(IEnumerable<System.Action> actions)
    {
        foreach (var action in actions)
        {
            action();
            yield return null;
        }
    }

    private static IEnumerator RunInSeries(IEnumerable<Func<IEnumerator>> makers)
    {
        foreach (var make in makers)
        {
            var steps = make();
            try
            {
                while (steps.MoveNext()) yield return steps.Current;
            }
            finally
            {
                (steps as IDisposable)?.Dispose();
            }
        }
    }

    private static IEnumerator RunSideBySide(IEnumerable<Func<IEnumerator>> makers)
    {
        var running = makers.Select(static make => new RoutineSteps(make(), nameof(RunSideBySide))).ToList();
        try
        {
            do
            {
                running.RemoveAll(static steps => (steps.Wait is EndOfFrame || steps.IsDue) && !steps.Advance());
                yield return null;
            }
            while (running.Count > 0);
        }
        finally
        {
            foreach (var steps in running) steps.Stop();
        }
    }
}
