using System.Collections;

namespace Zelvora.Kernel;

/// <summary>
/// Finds a provider for each service interface: first the provider objects it was given, by ascending priority, then the
/// factories. A provider is prepared once and then serves all of its interfaces; one that failed is not tried again.
/// </summary>
public sealed class ServiceResolver(ITaskFactory taskFactory, int loggerModule) : IServiceResolver
{
    private readonly List<IService> _activeProviders = [];
    private readonly List<(IService Provider, int Priority)> _dormantProviders = [];
    private readonly List<(Type Type, Func<IService> Make)> _factories = [];
    private readonly List<IService> _failedProviders = [];
    private readonly Dictionary<Type, IService> _serviceProviders = [];

    /// <summary>Services that somebody will ask for.</summary>
    private readonly List<Type> _unprovidedServices = [];

    public ITaskFactory TaskFactory => taskFactory;

    public IEnumerable<IService> Providers => _dormantProviders.Select(static d => d.Provider).Concat(_activeProviders);

    public IEnumerable<IService> ActiveProviders => _activeProviders;

    /// <summary>Announces a service; <see cref="StartProviders"/> prepares what was announced.</summary>
    /// <returns>False for a type that no provider can be.</returns>
    public bool AddService(Type service)
    {
        if (!typeof(IService).IsAssignableFrom(service))
        {
            CoreLogger.LogWarning(loggerModule, $"cannot add incompatible type {service.Name} to loader of {nameof(IService)}");
            return false;
        }
        if (IsServiceKnown(service)) Debug($"service {service.Name} already handled by this container");
        else _unprovidedServices.Add(service);
        return true;
    }

    /// <returns>How many of them were new.</returns>
    public int AddServices(IEnumerable<Type> services)
    {
        var found = services.Where(service => typeof(IService).IsAssignableFrom(service) && !IsServiceKnown(service)).Distinct().ToList();
        _unprovidedServices.AddRange(found);
        return found.Count;
    }

    /// <returns>How many of them were new.</returns>
    public int AddProviders(IEnumerable<IService> providers)
    {
        var found = providers.Where(provider => !IsProviderKnown(provider)).Distinct().ToList();
        _dormantProviders.AddRange(found.Select(static provider => (provider, 0)));
        return found.Count;
    }

    public bool IsServiceKnown(Type service) => _serviceProviders.ContainsKey(service) || _unprovidedServices.Contains(service);

    public bool IsProviderKnown(IService provider) =>
        _activeProviders.Contains(provider) || _failedProviders.Contains(provider) || _dormantProviders.Exists(d => d.Provider == provider);

    /// <summary>Prepares a provider for every announced service, within this call.</summary>
    public void StartProviders()
    {
        Debug("resolver starting all providers...");
        foreach (var service in _unprovidedServices.ToList())
            if (Get(service) is { } provider) Debug($"resolver will now provide for service {service.Name} with {provider.GetType().Name}");
    }

    /// <summary>A fallback, made when no given provider could be prepared.</summary>
    public void AddProvider<T>(Func<T> make) where T : IService
    {
        _factories.RemoveAll(f => f.Type == typeof(T));
        _factories.Add((typeof(T), () => make()));
    }

    /// <param name="priority">The lowest is tried first; equals in the order added.</param>
    public void AddProvider(IService provider, int priority = 0)
    {
        if (IsProviderKnown(provider)) Debug($"provider {provider.GetType().Name} already handled by this container");
        else _dormantProviders.Add((provider, priority));
    }

    public T? Get<T>() where T : class => Get(typeof(T)) as T;

    public IService? Get(Type service)
    {
        if (Fetch(service) is { } known) return known;
        IService? found = null;
        var steps = Activate(service, provider => found = provider, now: true);
        while (steps.MoveNext()) { }
        return found;
    }

    public void Get<T>(Action<TaskEnding, T?> handler) where T : class
    {
        if (Fetch(typeof(T)) is { } known)
        {
            handler(TaskEnding.Done, known as T);
            return;
        }
        taskFactory.FromRoutine(() => Activate(typeof(T),
            provider => handler(provider is null ? TaskEnding.Cancelled : TaskEnding.Done, provider as T), now: false)).Start();
    }

    private IService? Fetch(Type service)
    {
        if (_serviceProviders.TryGetValue(service, out var known)) return known;
        var active = _activeProviders.Find(service.IsInstanceOfType);
        if (active is null)
        {
            Debug($"adding service {service.Name}, now looking for provider...");
            return null;
        }
        Debug($"adding service {service.Name}, provided by {active.GetType().Name}");
        _unprovidedServices.Remove(service);
        return _serviceProviders[service] = active;
    }

    /// <summary>With <paramref name="now"/> every initialiser runs to its end on the spot and nothing is yielded.</summary>
    private IEnumerator Activate(Type service, Action<IService?> found, bool now)
    {
        foreach (var (provider, _) in _dormantProviders.Where(d => service.IsInstanceOfType(d.Provider)).OrderBy(d => d.Priority).ToList())
        {
            var ending = new Ending();
            foreach (var wait in Prepare(provider, ending, now)) yield return wait;
            _dormantProviders.RemoveAll(d => d.Provider == provider);
            if (Accept(service, provider, ending))
            {
                found(provider);
                yield break;
            }
            _failedProviders.Add(provider);
        }
        foreach (var (type, make) in _factories.ToList())
        {
            if (!service.IsAssignableFrom(type)) continue;
            var provider = make();
            var ending = new Ending();
            foreach (var wait in Prepare(provider, ending, now)) yield return wait;
            if (!Accept(service, provider, ending)) continue;
            found(provider);
            yield break;
        }
        found(null);
    }

    private IEnumerable<object?> Prepare(IService provider, Ending ending, bool now)
    {
        var initializer = provider.GetInitializer(this);
        if (now)
        {
            ending.Value = initializer.Handle();
            yield break;
        }
        initializer.Start(e => ending.Value = e);
        while (ending.Value is null) yield return null;
    }

    private bool Accept(Type service, IService provider, Ending ending)
    {
        var success = ending.Value == TaskEnding.Done;
        Debug($"{(success ? "successfully iniialized" : "failed to initalize")} provider {provider.GetType().Name} for service {service.Name}");
        if (!success) return false;
        _serviceProviders[service] = provider;
        _unprovidedServices.Remove(service);
        _activeProviders.Add(provider);
        return true;
    }

    private void Debug(string message) => CoreLogger.LogDebug(loggerModule, message);

    private sealed class Ending
    {
        public TaskEnding? Value { get; set; }
    }
}
