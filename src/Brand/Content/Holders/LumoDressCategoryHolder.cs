using System.Collections;

namespace Lumora.Content;

/// <summary>A kind of clothes ("dress", "shoes") with all items of it.</summary>
public sealed class LumoDressCategoryHolder : LumoAssetHolderBase
{
    /// <summary>What it covers must never be bare, and random suits always have it.</summary>
    public bool isMain;
    public List<LumoDressItemHolder> itemHolders = [];

    public IReadOnlyDictionary<string, LumoDressItemHolder> ItemHolderDic { get; private set; } = new Dictionary<string, LumoDressItemHolder>();

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        LinkSubHolders(itemHolders);
        ItemHolderDic = itemHolders.DistinctBy(static i => i.id).ToDictionary(static i => i.id);
    }

    protected override void LoadProcess() => LoadSubHolderAssets(itemHolders);

    protected override IEnumerator LoadAsyncProcess() => LoadAsyncSubHolderAssets(itemHolders);

    protected override void UnloadProcess() => UnloadSubHolderAssets(itemHolders);
}
