namespace Engine;

/// <summary>
/// Answers types with objects: own bindings first, then those of the <see cref="CrossContextBinder"/> that all contexts share.
/// </summary>
public sealed class InjectionBinder(InjectionBinder? crossContextBinder = null)
{
    private readonly Dictionary<(Type Key, object? Name), Binding> _bindings = [];

    public InjectionBinder? CrossContextBinder => crossContextBinder;

    public Binding Bind<T>(object? name = null) => Bind(name, typeof(T));

    /// <summary>Several keys on one binding share its instance.</summary>
    public Binding Bind(object? name, params Type[] keys)
    {
        var binding = new Binding(keys, name);
        foreach (var key in keys)
            if (!_bindings.TryAdd((key, name), binding))
                throw new InjectionException($"{key.Name}{Called(name)} is bound already");
        return binding;
    }

    public void Unbind<T>(object? name = null) => Unbind(typeof(T), name);

    public void Unbind(Type key, object? name = null) => _bindings.Remove((key, name));

    /// <summary>The own or the shared binding of a key.</summary>
    public Binding? GetBinding(Type key, object? name = null) =>
        _bindings.GetValueOrDefault((key, name)) ?? crossContextBinder?.GetBinding(key, name);

    public Binding? GetBinding<T>(object? name = null) => GetBinding(typeof(T), name);

    public T GetInstance<T>(object? name = null) => (T)GetInstance(typeof(T), name);

    public object GetInstance(Type key, object? name = null) => Resolve(key, name, null);

    private object Resolve(Type key, object? name, Type? asking)
    {
        var binding = GetBinding(key, name)
            ?? throw new InjectionException($"{asking?.Name ?? "Somebody"} needs {key.Name}{Called(name)}, but nothing is bound to it");
        return binding.Resolve(this);
    }

    /// <summary>Fills the marked members of an object that exists already, then runs its post-construction step.</summary>
    public void Inject(object target) => Fill(target, null);

    /// <summary>Makes an object of a class, bound or not.</summary>
    /// <param name="payload">Values that stand in for bindings of their type, such as what a signal carries.</param>
    public object Create(Type type, IReadOnlyList<(Type Type, object? Value)>? payload = null) => Create(type, payload, null);

    internal object Create(Type type, IReadOnlyList<(Type Type, object? Value)>? payload, Action<object>? register)
    {
        var plan = InjectionPlan.Of(type);
        var arguments = new object?[plan.Arguments.Length];
        for (var i = 0; i < arguments.Length; i++) arguments[i] = ValueFor(plan.Arguments[i], type, payload);
        var made = plan.Construct(arguments);
        register?.Invoke(made);
        Fill(made, payload);
        return made;
    }

    private void Fill(object target, IReadOnlyList<(Type Type, object? Value)>? payload)
    {
        var plan = InjectionPlan.Of(target.GetType());
        foreach (var member in plan.Members) member.Set(target, ValueFor(member.Need, target.GetType(), payload));
        plan.PostConstruct?.Invoke(target, null);
    }

    private object? ValueFor(InjectionPlan.Need need, Type asking, IReadOnlyList<(Type Type, object? Value)>? payload)
    {
        if (payload is not null && need.Name is null)
            foreach (var (type, value) in payload)
                if (type == need.Type) return value;
        return Resolve(need.Type, need.Name, asking);
    }

    private static string Called(object? name) => name is null ? "" : $" (\"{name}\")";
}
