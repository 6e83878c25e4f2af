using System.Collections;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

/// <summary>Knows no asset.</summary>
public sealed class NullAssetManager(ITaskFactory taskFactory) : NullService, IAssetManager
{
    public T? GetResource<T>(string name, bool isCascading = false) where T : class => null;

    public ITask<T> LoadResource<T>(string name) where T : class =>
        taskFactory.FromEnumerableAction(EnumerableAction.Create<T>(EnumerableAction.NullAction, static () => null));

    public void LoadResources(IEnumerable<string> resourceNames, Action<DefaultingDictionary<string, object>> handler) =>
        handler(new DefaultingDictionary<string, object>());

    public Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) => EnumerableAction.NullAction;

    public Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) => EnumerableAction.NullAction;
}
