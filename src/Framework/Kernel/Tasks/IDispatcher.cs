namespace Zelvora.Kernel;

public interface IDispatcher
{
    /// <summary>Runs the action some frames later.</summary>
    void Post(Action action, int minFrameDelay = 1);

    /// <summary>Runs the action at once; its error reaches the caller.</summary>
    void Send(Action action);
}
