namespace Zelvora.Kernel;

public enum TaskState
{
    Ready = 0,
    Started = 1,
    Paused = 2,
    Done = 3,
}
