/*
 * Follows a task from Ready to Done; a paused one still counts as running, a ready one doesn't.
 */
namespace Zelvora.Kernel;

public enum TaskState
{
    Ready = 0,
    Started = 1,
    Paused = 2,
    Done = 3,
}

public static class TaskStateExtensions
{
    public static bool IsRunning(this TaskState state) => state is TaskState.Started or TaskState.Paused;

    public static bool IsDone(this TaskState state) => state == TaskState.Done;
}
