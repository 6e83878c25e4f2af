using Engine;

namespace Lumora.Content;

/// <summary>A record whose assets are loaded only for as long as somebody takes copies of them.</summary>
public abstract class LumoAssetHolderBase : LumoHolderBase
{
    /// <summary>Names of <see cref="LumoDressCoverLayer"/>, joined by commas.</summary>
    public string coverLayerId = "";

    private LumoDressCoverLayer _coverLayer;

    public bool AssetIsLoaded { get; private set; }

    public virtual LumoDressCoverLayer CoverLayer => _coverLayer;

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        if (coverLayerId.Length > 0 && !Enum.TryParse(coverLayerId, out _coverLayer))
            Log.Error($"{GetType().Name}->LinkParent: [{coverLayerId}] of [{id}] is NOT a cover layer!");
    }

    public void LoadAsset()
    {
        if (!AssetIsLoaded) LoadProcess();
        AssetIsLoaded = true;
    }

    public void UnloadAsset()
    {
        UnloadProcess();
        AssetIsLoaded = false;
    }

    protected virtual void LoadProcess() { }

    protected virtual void UnloadProcess() { }
}
