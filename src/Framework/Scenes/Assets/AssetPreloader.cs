/*
 * Starts loading in its first frame and marks the step done when the handler has delivered the
 * whole set. Until then lookups go to an empty dictionary.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>An entry step that loads assets, and then serves them to its scene by name.</summary>
public sealed class AssetPreloader : SceneEntry, IResourceLibrary
{
    [Setting] public string[] resourceNames = [];

    private DefaultingDictionary<string, object> _resources = [];

    public override void OnFirstFrame() => StartRoutine(Load());

    /// <summary>
    /// An asset of another class gives null; isCascading has no effect here.
    /// </summary>
    public T? GetResource<T>(string name, bool isCascading = false) where T : class => _resources[name] as T;

    private IEnumerator Load()
    {
        DefaultingDictionary<string, object>? loaded = null;
        GameApplication.Registered!.AssetManager.LoadResources(resourceNames, resources => loaded = resources);
        while (loaded is null) yield return null;
        // Set before _done, so that whoever sees the step done finds the assets.
        _resources = loaded;
        _done = true;
    }
}
