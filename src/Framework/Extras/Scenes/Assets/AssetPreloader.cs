using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>An entry step that loads assets, and then serves them to its scene by name.</summary>
public sealed class AssetPreloader : SceneEntry, IResourceLibrary
{
    [Setting] public string[] resourceNames = [];

    private DefaultingDictionary<string, object> _resources = [];
    private RoutineHandle? _loading;

    public override void OnFirstFrame() => _loading = StartRoutine(Load());

    /// <summary>The scene waits for it, so it begins anew when it slept meanwhile.</summary>
    public override void OnActivated()
    {
        if (_loading is { IsEnded: true } && !_done) _loading = StartRoutine(Load());
    }

    /// <summary>A file that can be several things, as a picture can be a sprite, becomes what it is asked for as.</summary>
    public T? GetResource<T>(string name, bool isCascading = false) where T : class => _resources[name] switch
    {
        null => null,
        T found => found,
        _ => ISceneApplication.Registered!.AssetManager.GetResource<T>(name),
    };

    private IEnumerator Load()
    {
        DefaultingDictionary<string, object>? loaded = null;
        ISceneApplication.Registered!.AssetManager.LoadResources(resourceNames, resources => loaded = resources);
        while (loaded is null) yield return null;
        _resources = loaded;
        _done = true;
    }
}
