using Engine;

namespace Lumora.Content;

/// <summary>A 3D part of a dress item, in its own materials or in others.</summary>
public sealed class LumoAssetModelHolder : LumoAssetHolder<SceneObject>
{
    /// <summary>Worn instead of the model's own.</summary>
    public List<LumoAssetHolder<Material>> materialHolders = [];

    /// <summary>The renderers that get these materials; the model's others are then left out. Empty for all.</summary>
    public List<string> targetSmrs = [];

    protected override void LoadProcess()
    {
        base.LoadProcess();
        foreach (var material in materialHolders) material.LoadAsset();
    }

    protected override void UnloadProcess()
    {
        foreach (var material in materialHolders) material.UnloadAsset();
        base.UnloadProcess();
    }
}
