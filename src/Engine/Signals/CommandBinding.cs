namespace Engine;

/// <summary>The commands that one signal runs.</summary>
public sealed class CommandBinding
{
    private readonly List<Type> _commands = [];
    private readonly InjectionBinder _binder;
    private readonly BaseSignal _signal;
    private bool _inSequence, _once;

    internal CommandBinding(InjectionBinder binder, BaseSignal signal)
    {
        _binder = binder;
        _signal = signal;
        signal.AttachChain(Run);
    }

    internal Action? Ended { get; init; }

    public CommandBinding To<T>() where T : Command => To(typeof(T));

    public CommandBinding To(Type command)
    {
        _commands.Add(command);
        return this;
    }

    /// <summary>Each command waits until the one before has finished.</summary>
    public CommandBinding InSequence()
    {
        _inSequence = true;
        return this;
    }

    /// <summary>The binding goes away with its first run.</summary>
    public CommandBinding Once()
    {
        _once = true;
        return this;
    }

    internal void Detach() => _signal.DetachChain(Run);

    private void Run(object?[] values)
    {
        if (_once) Ended?.Invoke();
        var types = _signal.PayloadTypes;
        var payload = new (Type, object?)[types.Length];
        for (var i = 0; i < types.Length; i++) payload[i] = (types[i], values[i]);
        if (_inSequence) RunFrom(0, payload);
        else
            foreach (var type in _commands) Start(type, payload, null);
    }

    private void RunFrom(int index, (Type, object?)[] payload)
    {
        if (index < _commands.Count) Start(_commands[index], payload, () => RunFrom(index + 1, payload));
    }

    private void Start(Type type, (Type, object?)[] payload, Action? next)
    {
        var command = (Command)_binder.Create(type, payload);
        command.Released = next;
        command.Execute();
        if (command.IsRetained || command.Released is null) return;
        command.Released = null;
        next?.Invoke();
    }
}
