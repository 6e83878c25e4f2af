using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Brings bundles, and then those that hold certain resources, into the asset manager's cache.</summary>
public sealed class ResourcesLoader : Component, ISceneLoadAction
{
    /// <summary>Paths of resources.</summary>
    [Setting] public StringListAsset[] resourceLists = [];

    /// <summary>Names of bundles.</summary>
    [Setting] public StringListAsset[] bundleLists = [];

    public Func<IEnumerator> Action => Load;

    /// <summary>1 as soon as the work has begun: nobody can tell how long it takes.</summary>
    public float Progress { get; private set; }

    public IEnumerator Load()
    {
        Progress = 0;
        var assets = ISceneApplication.Registered!.AssetManager;
        var resources = assets.GetResourceCacher(resourceLists.SelectMany(static list => list.strings));
        var bundles = assets.GetBundleCacher(bundleLists.SelectMany(static list => list.strings));
        Progress = 1;
        return EnumerableAction.Concat(bundles, resources)();
    }
}
