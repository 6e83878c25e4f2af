using Engine;

namespace Lumora.Content;

/// <summary>
/// A bundle that can be opened. It counts who needs it: whoever opened it, and each open bundle that depends on it. It closes when
/// nobody is left.
/// </summary>
/// <param name="name">The bundle's file in its location.</param>
/// <param name="dependencies">Opened before it.</param>
/// <param name="inLocation">Where the file comes from.</param>
public sealed class AssetBundleHolder(string name, IReadOnlyList<AssetBundleHolder> dependencies, LocationHolder inLocation)
    : LoadHolder<AssetBundleLoadRequest>
{
    /// <summary>A dependency that couldn't be opened then isn't held, even if it opens later.</summary>
    private readonly List<AssetBundleHolder> _held = [];

    /// <summary>Raised when the bundle has closed. What was loaded from it must not be used any more.</summary>
    public event Action? OnUnload;

    public string Name => name;

    public IReadOnlyList<AssetBundleHolder> Dependencies => dependencies;

    /// <summary>None while it is closed.</summary>
    public ResourceBundle? Entity { get; private set; }

    public int ReferenceCount { get; private set; }

    public bool HasReference => ReferenceCount > 0;

    protected override bool IsSyncLoadSupported => inLocation.IsAssetBundleSyncLoadSupported;

    public void Reference() => Count(nameof(Reference), 1);

    public void UnReference()
    {
        if (HasReference) Count(nameof(UnReference), -1);
    }

    protected override bool LoadProcess()
    {
        LoadDependencies();
        InitReference(inLocation.LoadAssetBundle(this));
        if (Entity is null) UnloadDependencies();
        return Entity is not null;
    }

    protected override AssetBundleLoadRequest CreateLoadRequest() => inLocation.LoadAssetBundleAsync(this);

    protected override void OnLoadRequestReceived(AssetBundleLoadRequest request)
    {
        InitReference(request.Asset);
        if (Entity is not null) ReferenceDependencies();
    }

    protected override bool UnloadProcess()
    {
        UnReference();
        if (HasReference) return false;
        Entity = null;
        UnloadDependencies();
        OnUnload?.Invoke();
        return true;
    }

    /// <summary>Each counts this bundle once: opened for it, or held beside others.</summary>
    private void LoadDependencies()
    {
        foreach (var dependency in dependencies)
        {
            if (dependency.IsLoaded) dependency.Reference();
            else dependency.Load();
            if (dependency.IsLoaded) _held.Add(dependency);
        }
    }

    private void UnloadDependencies()
    {
        foreach (var dependency in _held) dependency.Unload();
        _held.Clear();
    }

    private void InitReference(ResourceBundle? opened)
    {
        Entity = opened;
        if (opened is not null) ReferenceCount = 1;
    }

    private void ReferenceDependencies()
    {
        _held.AddRange(dependencies.Where(static d => d.IsLoaded));
        foreach (var dependency in _held) dependency.Reference();
    }

    private void Count(string what, int step)
    {
        if (Entity is null) return;
        ReferenceCount += step;
        ResourceDebug.Log("{0}->{1}: [{2}] count ({3})", nameof(AssetBundleHolder), what, name, ReferenceCount);
    }
}
