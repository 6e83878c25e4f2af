using Engine;

namespace Zelvora.Contexts;

/// <summary>What both contexts have: the signals of their beginning and their end.</summary>
public abstract class BaseContext(Context? first = null) : Context(first)
{
    public void SendStartSignal() => InjectionBinder.GetInstance<StartSignal>().Dispatch();

    public void SendOnDestroyedSignal() => InjectionBinder.GetInstance<OnDestroyedSignal>().Dispatch();
}
