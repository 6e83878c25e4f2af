using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>A picture for the interface, which may bring a material to be drawn with.</summary>
public sealed class LumoAssetSpriteHolder : LumoAssetHolder<Sprite>
{
    public LumoAssetMaterialHolder? materialHolder;

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        materialHolder?.LinkParent(this);
    }

    protected override void LoadProcess()
    {
        base.LoadProcess();
        materialHolder?.LoadAsset();
    }

    protected override IEnumerator LoadAsyncProcess()
    {
        yield return base.LoadAsyncProcess();
        if (materialHolder is not null) yield return materialHolder.LoadAssetAsync();
    }

    protected override void UnloadProcess()
    {
        materialHolder?.UnloadAsset();
        base.UnloadProcess();
    }
}
