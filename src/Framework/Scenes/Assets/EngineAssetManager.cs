using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Serves everything from the built-in resources, at once; the default while no component provides assets.</summary>
/// <param name="owner">Runs the starts that come a frame later.</param>
public partial class EngineAssetManager(IRoutineFactory owner) : IAssetManager
{
    private const string LogModule = "EngineResourceManager";

    /// <summary>The task has its result already; it starts by itself in the next frame, and may be started before.</summary>
    public virtual ITask<T> LoadResource<T>(string name) where T : class
    {
        var loader = GetResource<T>(name) is { } resource ? new ResourceLoader<T>(resource) : ResourceLoader<T>.Empty(name);
        owner.StartRoutine(() => StartLater(loader));
        return loader;
    }

    public virtual void LoadResources(IEnumerable<string> resourceNames, Action<DefaultingDictionary<string, object>> handler) =>
        LoadResources(resourceNames, LoadResource<object>, handler);

    /// <summary>Calls the handler when the tasks of all names have ended.</summary>
    internal static void LoadResources(
        IEnumerable<string> resourceNames, Func<string, ITask<object>> load, Action<DefaultingDictionary<string, object>> handler)
    {
        var names = resourceNames.ToList();
        var resources = new DefaultingDictionary<string, object>();
        var pending = names.Count;
        if (pending == 0) handler(resources);
        foreach (var name in names)
        {
            var loader = load(name);
            loader.Start(ending =>
            {
                if (ending.IsOk()) resources[name] = loader.Result;
                // A loader of built-in resources reports again with its own start, a frame later.
                if (--pending == 0) handler(resources);
            });
        }
    }

    /// <summary>Ends at once: built-in resources need no cache.</summary>
    public virtual Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) => EnumerableAction.NullAction;

    /// <inheritdoc cref="GetBundleCacher"/>
    public virtual Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) => EnumerableAction.NullAction;

    public virtual ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(EnumerableAction.Null);

    /// <summary>None, and no warning, when something of another class lies there.</summary>
    public virtual T? GetResource<T>(string name, bool isCascading = false) where T : class
    {
        if (isCascading && FrameworkResources.LoadAll<T>(name) is [var first, ..]) return first;
        if (Find<T>(name) is { } found) return found;
        if (Resources.TryLoadAny(name) is null) Warn<T>($"resource {name} not found in framework paths!", name);
        return null;
    }

    internal static T? Find<T>(string path) where T : class => Resources.TryLoad<T>(path) ?? Resources.TryLoadAny(path) as T;

    /// <summary>Also notes the path among what the content lacks.</summary>
    private static void Warn<T>(string message, string path) where T : class
    {
        Resources.Load<T>(path);
        CoreLogger.LogWarning(LogModule, message);
    }

    private static IEnumerator StartLater(ITask loader)
    {
        yield return null;
        loader.Start();
    }
}
