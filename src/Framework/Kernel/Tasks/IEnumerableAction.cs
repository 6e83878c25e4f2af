using System.Collections;

namespace Zelvora.Kernel;

/// <summary>Routine work with a name that can be run again and again. <see cref="EnumerableAction"/> makes and combines them.</summary>
public interface IEnumerableAction<out T>
{
    /// <summary>Carries each run's result when its routine has ended.</summary>
    event Action<T?> ResultSet;

    string Name { get; }

    /// <summary>A new routine over the same work.</summary>
    IEnumerator Run();

    /// <inheritdoc cref="Run()"/>
    /// <param name="handler">Hears the result of this run and of all later ones.</param>
    IEnumerator Run(Action<T?> handler);

    /// <summary>1 when as many steps were made as expected; more steps give more.</summary>
    float EstimateProgress(int iteration);
}

/// <summary>Work without a result.</summary>
public interface IEnumerableAction : IEnumerableAction<object>;
