using System.Collections;

namespace Zelvora.Kernel;

/// <summary>
/// Finds a provider for each service interface: first the provider objects it was given, by ascending priority, then the
/// factories. A provider is prepared once and then serves all of its interfaces; one that failed is not tried again.
/// </summary>
public sealed class ServiceResolver(ITaskFactory taskFactory, int loggerModule) : IServiceResolver
{
    private readonly List<IService> _activeProviders = [];
    private readonly List<ProviderWithPriority> _dormantProviders = [];
    private readonly List<(Type Type, Func<IService?> Make)> _providerFactories = [];
    private readonly List<IService> _failedProviders = [];
    private readonly Dictionary<Type, IService> _serviceProviders = [];

    /// <summary>Services that somebody will ask for.</summary>
    private readonly List<Type> _unprovidedServices = [];

    public ITaskFactory TaskFactory => taskFactory;

    /// <summary>Always ready: providers are prepared when somebody needs them.</summary>
    public bool Init() => true;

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
        _dormantProviders.AddRange(found.Select(static provider => new ProviderWithPriority(provider, 0)));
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

    /// <summary>A fallback, made when no given provider could be prepared. Another one for the same class takes the place of the first.</summary>
    public void AddProvider<T>(Func<T?> make) where T : class, IService
    {
        var known = _providerFactories.FindIndex(static f => f.Type == typeof(T));
        if (known < 0) _providerFactories.Add((typeof(T), make));
        else _providerFactories[known] = (typeof(T), make);
    }

    /// <param name="priority">The lowest is tried first; equals in the order added.</param>
    public void AddProvider(IService provider, int priority = 0)
    {
        if (IsProviderKnown(provider)) Debug($"provider {provider.GetType().Name} already handled by this container");
        else _dormantProviders.Add(new ProviderWithPriority(provider, priority));
    }

    public T? Get<T>() where T : class => Get(typeof(T)) as T;

    public IService? Get(Type service)
    {
        if (FetchService(service) is { } known) return known;
        Debug($"adding service {service.Name}, now looking for provider...");
        return ActivateServiceProvider(service);
    }

    public void Get<T>(Action<TaskEnding, T?> handler) where T : class
    {
        if (FetchService(typeof(T)) is { } known)
        {
            handler(TaskEnding.Done, known as T);
            return;
        }
        Debug($"adding service {typeof(T).Name}, now looking for provider...");
        taskFactory.FromEnumerableAction(ActivateServiceProvider(typeof(T),
            provider => handler(provider is null ? TaskEnding.Cancelled : TaskEnding.Done, provider as T))).Start();
    }

    /// <summary>Who provides the service already; nobody is prepared for it.</summary>
    public IService? FetchService(Type service)
    {
        if (_serviceProviders.TryGetValue(service, out var known)) return known;
        if (!_unprovidedServices.Contains(service))
            CoreLogger.LogNotice(loggerModule, $"requested service {service.Name} is not known to this container!");
        if (_activeProviders.Find(service.IsInstanceOfType) is not { } active) return null;
        Debug($"adding service {service.Name}, provided by {active.GetType().Name}");
        _unprovidedServices.Remove(service);
        return _serviceProviders[service] = active;
    }

    /// <summary>Prepares a provider within this call.</summary>
    public IService? ActivateServiceProvider(Type service)
    {
        IService? found = null;
        for (var steps = Activate(service, provider => found = provider, now: true); steps.MoveNext();) { }
        return found;
    }

    /// <summary>Prepares a provider over frames. The handler is called in any case, with none when nobody provides the service.</summary>
    public IEnumerableAction ActivateServiceProvider(Type service, Action<IService?> handler) =>
        EnumerableAction.Create(() => Activate(service, handler, now: false), name: $"provider of {service.Name}");

    /// <summary>Prepares a provider within this call; false when that fails.</summary>
    public bool InitNow(IService provider)
    {
        var ending = new Ending();
        Prepare(() => provider, ending, now: true);
        return ending.Value == TaskEnding.Done;
    }

    /// <summary>With <paramref name="now"/> every initialiser runs to its end on the spot and nothing is yielded.</summary>
    private IEnumerator Activate(Type service, Action<IService?> handler, bool now)
    {
        foreach (var (provider, _) in _dormantProviders.Where(d => service.IsInstanceOfType(d.Provider)).OrderBy(d => d.Priority).ToList())
        {
            var ending = new Ending();
            Prepare(() => provider, ending, now);
            while (ending.Value is null) yield return null;
            _dormantProviders.RemoveAll(d => d.Provider == provider);
            if (ending.Value == TaskEnding.Done)
            {
                Accept(service, provider);
                handler(provider);
                yield break;
            }
            Debug($"failed to initalize provider {provider.GetType().Name} for service {service.Name}");
            _failedProviders.Add(provider);
        }
        foreach (var (type, make) in _providerFactories.ToList())
        {
            if (!service.IsAssignableFrom(type)) continue;
            var ending = new Ending();
            var provider = Prepare(make, ending, now);
            while (ending.Value is null) yield return null;
            if (provider is not null && ending.Value == TaskEnding.Done)
            {
                Accept(service, provider);
                handler(provider);
                yield break;
            }
            if (provider is not null) Debug($"failed to initalize provider for service {service.Name}");
        }
        handler(null);
    }

    /// <summary>An error on the way counts as a failed preparation, so that whoever waits for the service gets an answer.</summary>
    private IService? Prepare(Func<IService?> find, Ending ending, bool now)
    {
        IService? provider = null;
        try
        {
            provider = find();
            if (provider is null) ending.Value = TaskEnding.Cancelled;
            else if (now) ending.Value = provider.GetInitializer(this).Handle();
            else provider.GetInitializer(this).Start(e => ending.Value = e);
        }
        catch (Exception e)
        {
            CoreLogger.LogError(loggerModule, $"a provider can't be prepared: {e}");
            ending.Value = TaskEnding.Exception;
        }
        return provider;
    }

    private void Accept(Type service, IService provider)
    {
        Debug($"successfully iniialized provider {provider.GetType().Name} for service {service.Name}");
        _serviceProviders[service] = provider;
        _unprovidedServices.Remove(service);
        if (!_activeProviders.Contains(provider)) _activeProviders.Add(provider);
    }

    private void Debug(string message) => CoreLogger.LogDebug(loggerModule, message);

    /// <param name="Provider">Waits until somebody needs it.</param>
    /// <param name="Priority">The lowest is tried first.</param>
    private sealed record ProviderWithPriority(IService Provider, int Priority);

    private sealed class Ending
    {
        public TaskEnding? Value { get; set; }
    }
}
