namespace Zelvora.Kernel;

/// <summary>A task that makes something.</summary>
public interface ITask<out T> : ITask
{
    /// <summary>Raised before the task reports its end.</summary>
    event Action<T?> ResultSet;

    /// <summary>The default value until the task has it.</summary>
    T? Result { get; }
}
