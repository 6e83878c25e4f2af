using System.Collections;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Assets by name, at once.</summary>
public interface IResourceLibrary
{
    /// <param name="name">Its path.</param>
    /// <param name="isCascading">Looks among the framework's resources first.</param>
    T? GetResource<T>(string name, bool isCascading = false) where T : class;
}

/// <summary>The framework's way to assets, wherever they lie.</summary>
public interface IAssetManager : IService, IResourceLibrary
{
    ITask<T> LoadResource<T>(string name) where T : class;

    /// <summary>Calls the handler once, with what was found under each name.</summary>
    void LoadResources(IEnumerable<string> resourceNames, Action<DefaultingDictionary<string, object>> handler);

    /// <summary>A routine that brings the bundles into the cache.</summary>
    Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames);

    /// <summary>A routine that brings the bundles which hold these resources into the cache.</summary>
    Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames);
}
