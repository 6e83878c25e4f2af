namespace Engine;

/// <summary>Binds signals to commands. Making a binding takes the signal's instance at that moment and attaches to it.</summary>
public sealed class SignalCommandBinder(InjectionBinder binder)
{
    private readonly Dictionary<Type, CommandBinding> _bindings = [];

    public CommandBinding Bind<TSignal>() where TSignal : BaseSignal => Bind(typeof(TSignal));

    public CommandBinding Bind(Type signal)
    {
        if (binder.GetBinding(signal) is null) binder.Bind(null, signal).ToSingleton();
        Unbind(signal);
        var binding = new CommandBinding(binder, (BaseSignal)binder.GetInstance(signal)) { Ended = () => Unbind(signal) };
        _bindings.Add(signal, binding);
        return binding;
    }

    public CommandBinding? GetBinding(Type signal) => _bindings.GetValueOrDefault(signal);

    public void Unbind<TSignal>() where TSignal : BaseSignal => Unbind(typeof(TSignal));

    public void Unbind(Type signal)
    {
        if (_bindings.Remove(signal, out var binding)) binding.Detach();
    }
}
