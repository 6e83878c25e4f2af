namespace Zelvora.Kernel;

public interface IDispatcher
{
    void Post(Action action, int minFrameDelay = 1);
}
