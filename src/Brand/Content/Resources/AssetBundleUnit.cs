namespace Lumora.Content;

/// <summary>The bundles. One can be had once its location is loaded.</summary>
public sealed class AssetBundleUnit : LoadHolderUnit<AssetBundleHolder, AssetBundleLoadRequest, AssetBundleData>
{
    protected override AssetBundleHolder? CreateHolder(AssetBundleData data)
    {
        var location = data.InLocation!.Id;
        if (ResourceManager.GetLoadedLocationHolder(location) is { } holder) return new AssetBundleHolder(data.Id, GetDependencies(data.DependencyDatas), holder);
        ResourceDebug.Log(
            "{0}->CreateHolder: can NOT create asset bundle holder because location [{1}] not be loaded.", nameof(AssetBundleUnit), location);
        return null;
    }

    /// <summary>Those that can't be had are left out, as those that can't be opened are.</summary>
    private List<AssetBundleHolder> GetDependencies(List<AssetBundleData>? dependencyDatas) =>
        [.. (dependencyDatas ?? []).Select(GetOrCreateHolder).OfType<AssetBundleHolder>()];
}
