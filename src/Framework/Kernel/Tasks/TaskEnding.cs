/*
 * Tells how a task ended; only Done counts as success.
 */
namespace Zelvora.Kernel;

public enum TaskEnding
{
    Cancelled = 0,
    Timeout = 1,
    Done = 2,
    Exception = 3,
}

public static class TaskEndingExtensions
{
    public static bool IsOk(this TaskEnding ending) => ending == TaskEnding.Done;
}
