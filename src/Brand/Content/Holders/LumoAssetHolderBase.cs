using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>A record whose assets are loaded only for as long as somebody takes copies of them.</summary>
public abstract class LumoAssetHolderBase : LumoHolderBase
{
    /// <summary>Names of <see cref="LumoDressCoverLayer"/>, joined by commas.</summary>
    public string coverLayerId = "";

    private LumoDressCoverLayer _coverLayer;

    /// <summary>True also when nothing was found: only after an unload it is tried again.</summary>
    public bool AssetIsLoaded { get; private set; }

    public virtual LumoDressCoverLayer CoverLayer => _coverLayer;

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        if (coverLayerId.Length > 0 && !Enum.TryParse(coverLayerId, out _coverLayer))
            Log.Error($"{GetType().Name}->LinkParent: [{coverLayerId}] of [{id}] is NOT a cover layer!");
    }

    /// <summary>Two things that cover a common region can't be worn together.</summary>
    public bool IsCoverLayerConflicted(LumoAssetHolderBase? otherHolder) => otherHolder is not null && IsCoverLayerConflicted(otherHolder.CoverLayer);

    public bool IsCoverLayerConflicted(LumoDressCoverLayer otherCoverLayer) => (CoverLayer & otherCoverLayer) != 0;

    public void LoadAsset()
    {
        if (!AssetIsLoaded) LoadProcess();
        AssetIsLoaded = true;
    }

    /// <summary>A routine that loads over several frames.</summary>
    public IEnumerator LoadAssetAsync(Action? endAction = null)
    {
        if (!AssetIsLoaded) yield return LoadAsyncProcess();
        AssetIsLoaded = true;
        endAction?.Invoke();
    }

    public void UnloadAsset()
    {
        UnloadProcess();
        AssetIsLoaded = false;
    }

    protected abstract void LoadProcess();

    protected abstract IEnumerator LoadAsyncProcess();

    protected abstract void UnloadProcess();

    protected static void LoadSubHolderAssets(IEnumerable<LumoAssetHolderBase> subHolders)
    {
        foreach (var holder in subHolders) holder.LoadAsset();
    }

    /// <summary>Files are read at once, so each holder gets a frame of its own.</summary>
    protected static IEnumerator LoadAsyncSubHolderAssets(IEnumerable<LumoAssetHolderBase> subHolders)
    {
        var isFirst = true;
        foreach (var holder in subHolders)
        {
            if (!isFirst) yield return null;
            isFirst = false;
            yield return holder.LoadAssetAsync();
        }
    }

    protected static void UnloadSubHolderAssets(IEnumerable<LumoAssetHolderBase> subHolders)
    {
        foreach (var holder in subHolders) holder.UnloadAsset();
    }
}
