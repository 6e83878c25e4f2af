namespace Lumora.Content;

/// <summary>A kind of clothes ("dress", "shoes") with all items of it.</summary>
public sealed class LumoDressCategoryHolder : LumoAssetHolderBase
{
    /// <summary>What it covers must never be bare.</summary>
    public bool isMain;
    public List<LumoDressItemHolder> itemHolders = [];

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        foreach (var item in itemHolders) item.LinkParent(this);
    }
}
