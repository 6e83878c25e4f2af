namespace Zelvora.ZVPlugins;

/// <summary>An object of the simulated device: its methods by name. What it lacks does nothing and answers nothing.</summary>
public class SimulatedObject : IDeviceObject
{
    private readonly Dictionary<string, Func<object?[], object?>> _methods = [];

    public Func<object?[], object?> this[string method] { set => _methods[method] = value; }

    public void Call(string method, params object?[] arguments) => Answer(method, arguments);

    public T? Call<T>(string method, params object?[] arguments) => Answer(method, arguments) is T answer ? answer : default;

    public T? Get<T>(string field) => default;

    protected virtual object? Answer(string method, object?[] arguments) => _methods.GetValueOrDefault(method)?.Invoke(arguments);
}
