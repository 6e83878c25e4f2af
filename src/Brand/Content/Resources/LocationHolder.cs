using Engine;

namespace Lumora.Content;

/// <summary>A place that bundles come from. Nothing unloads one.</summary>
public abstract class LocationHolder : LoadHolder<LocationLoadRequest>
{
    /// <summary>Whether bundles can be opened within a frame.</summary>
    public virtual bool IsAssetBundleSyncLoadSupported => false;

    protected override bool IsSyncLoadSupported => true;

    /// <returns>None for one that can't be opened.</returns>
    public virtual ResourceBundle? LoadAssetBundle(AssetBundleHolder assetBundleHolder) => null;

    public abstract AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder assetBundleHolder);

    protected override bool LoadProcess() => true;

    protected override bool UnloadProcess() => true;

    protected override LocationLoadRequest CreateLoadRequest() => new LocationDefaultLoadRequest(this);

    protected override void OnLoadRequestReceived(LocationLoadRequest request) { }
}

/// <param name="rootPath">The folder that the bundles lie in.</param>
public sealed class StreamingLocationHolder(string rootPath) : LocationHolder
{
    public override bool IsAssetBundleSyncLoadSupported => true;

    public override ResourceBundle? LoadAssetBundle(AssetBundleHolder assetBundleHolder)
    {
        var path = GetAssetBundlePath(assetBundleHolder);
        try
        {
            // In its turn: the same file may still be unpacked for somebody who has given up.
            return FileWork.Do(() => ResourceBundle.Open(path)).GetAwaiter().GetResult();
        }
        catch (Exception e)
        {
            Log.Error($"The bundle {path} can't be opened: {e.Message}");
            return null;
        }
    }

    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder assetBundleHolder) =>
        new AssetBundlePathLoadRequest(assetBundleHolder, GetAssetBundlePath(assetBundleHolder));

    private string GetAssetBundlePath(AssetBundleHolder holder) => Path.Combine(rootPath, holder.Name);
}

/// <param name="rootUri">The address that the bundles lie under.</param>
public sealed class ServerLocationHolder(string rootUri) : LocationHolder
{
    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder assetBundleHolder) =>
        new AssetBundleUriLoadRequest(assetBundleHolder, ResourceSettings.CombinePath(rootUri, assetBundleHolder.Name));
}

/// <summary>Never loads on a computer, so that nobody asks it for a bundle.</summary>
public sealed class ODRLocationHolder(string odrTag) : LocationHolder
{
    protected override bool IsSyncLoadSupported => false;

    /// <summary>What was fetched for the bundle may go when it closes.</summary>
    public override AssetBundleLoadRequest LoadAssetBundleAsync(AssetBundleHolder assetBundleHolder)
    {
        var path = ResourceODRLocation.GetResourcePath(assetBundleHolder.Name);
        var request = new AssetBundleODRLoadRequest(assetBundleHolder, path, odrTag);
        request.OnCompleted += finished =>
        {
            ResourceDebug.Log("{0}->LoadAssetBundleAsync: request finish: name {1}, same {2}, done {3}, path {4}",
                nameof(ODRLocationHolder), assetBundleHolder.Name, finished == request, finished.IsDone, path);
            if (request.HasError) request.Dispose();
            else assetBundleHolder.OnUnload += Release;

            void Release()
            {
                assetBundleHolder.OnUnload -= Release;
                request.Dispose();
            }
        };
        return request;
    }

    protected override bool LoadProcess() => false;

    protected override LocationLoadRequest CreateLoadRequest() => new LocationODRLoadRequest(this, odrTag);

    protected override void OnLoadRequestReceived(LocationLoadRequest request) => (request as LocationODRLoadRequest)?.Dispose();
}
