using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>A 3D part of a dress item, in its own materials or in others.</summary>
public sealed class LumoAssetModelHolder : LumoAssetHolder<SceneObject>
{
    /// <summary>Worn instead of the model's own.</summary>
    public List<LumoAssetMaterialHolder> materialHolders = [];

    /// <summary>The renderers that get these materials; the model's others are then left out. Empty for all.</summary>
    public List<string> targetSmrs = [];

    public IReadOnlySet<string> TargetSmrSet { get; private set; } = new HashSet<string>();

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        LinkSubHolders(materialHolders);
        TargetSmrSet = targetSmrs.ToHashSet();
    }

    protected override void LoadProcess()
    {
        base.LoadProcess();
        LoadSubHolderAssets(materialHolders);
    }

    protected override IEnumerator LoadAsyncProcess()
    {
        yield return base.LoadAsyncProcess();
        yield return LoadAsyncSubHolderAssets(materialHolders);
    }

    protected override void UnloadProcess()
    {
        UnloadSubHolderAssets(materialHolders);
        base.UnloadProcess();
    }
}
