using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>
/// Changes a person's clothes. Models come with a skeleton of their own; their renderers are moved onto the person's by the bones'
/// names, and the rest of the model goes.
/// </summary>
public sealed class LumoRoleDress : GameView
{
    private readonly Dictionary<string, Transform> _bones = [];
    private LumoRoleEntity _owner = null!;
    private LumoDressItemLoader _itemLoader = null!;
    private LumoRoleDressData _dressData = null!;

    [Inject] public LumoDressStateModel dressStateModel { get; set; } = null!;

    /// <summary>Requests are ignored meanwhile, those of callbacks too.</summary>
    public bool DressIsLoading { get; private set; }

    /// <summary>Holds the bones, and what is worn.</summary>
    internal SceneObject SkeletonObject { get; private set; } = null!;

    /// <param name="owner">The person.</param>
    /// <param name="onReady">When the first clothes are on; never without a skeleton.</param>
    internal void Init(LumoRoleEntity owner, Action onReady)
    {
        _owner = owner;
        var (role, config) = (owner.RoleHolder, (LumoAssetConfigHolder)owner.RoleHolder.ParentHolder!);
        _dressData = new LumoRoleDressData(config.ItemHolderDic, role.basicItemIds);
        _itemLoader = Object.Add<LumoDressItemLoader>();
        _itemLoader.LoadItems(config.GetItemHolders([role.boneItemId]), loaded =>
        {
            if (loaded is not [{ Models: [var skeleton, ..] }])
            {
                Log.Error($"{owner} has no skeleton, for there is no model of [{role.boneItemId}]");
                return;
            }
            SkeletonObject = skeleton;
            NoteBones(skeleton.Transform);
            var recorded = owner.DressRecordKey is { } key ? dressStateModel.GetRoleDressItems(key) : null;
            AddDressItem(recorded is { Count: > 0 } ? recorded : role.basicItemIds, _ => onReady());
        });
    }

    private void NoteBones(Transform bone)
    {
        _bones.TryAdd(bone.Object.Name, bone);
        for (var i = 0; i < bone.ChildCount; i++) NoteBones(bone.Child(i));
    }

    public Transform? GetBone(string boneName) => _bones.GetValueOrDefault(boneName);

    /// <summary>Of something worn; the latest of that name.</summary>
    public SkinnedRenderer? GetRenderer(string rendererName) =>
        _dressData.Worn.SelectMany(static s => s.ItemRenderers).LastOrDefault(r => r.Name == rendererName);

    public bool ItemIsDressed(string itemId) => _dressData.GetDress(itemId) is not null;

    /// <summary>None when it isn't worn.</summary>
    public LumoDressItemModelSet? GetDressItem(string itemId) => _dressData.GetDress(itemId);

    public List<string> GetAllDressIds() => [.. _dressData.Worn.Select(static s => s.ItemHolder.id)];

    public List<string> GetDressIdsByCategory(string categoryId) => [.. GetDressItemsByCategory(categoryId).Select(static s => s.ItemHolder.id)];

    public List<LumoDressItemModelSet> GetDressItemsByCategory(string categoryId) =>
        [.. _dressData.Worn.Where(s => s.ItemHolder.Category?.id == categoryId)];

    /// <summary>Shows or hides what covers any of these regions.</summary>
    public void SetDressItemsActiveByCoverLayer(LumoDressCoverLayer coverLayer, bool active)
    {
        foreach (var set in _dressData.Worn)
            if ((set.ItemHolder.CoverLayer & coverLayer) != 0) set.SetIsActive(active);
    }

    public void AddDressItem(string itemId, Action<LumoDressItemModelSet?>? endAction = null) =>
        AddDressItem([itemId], sets => endAction?.Invoke(sets.FirstOrDefault()));

    /// <summary>Puts things on; what covers the same regions comes off.</summary>
    /// <param name="itemIds">Of two that conflict the later one wins.</param>
    /// <param name="endAction">Gets the things that were asked for, then those that had to go on with them.</param>
    public void AddDressItem(IReadOnlyList<string> itemIds, Action<List<LumoDressItemModelSet>>? endAction = null)
    {
        if (DressIsLoading) return;
        var sets = itemIds.Select(_dressData.GetDress).OfType<LumoDressItemModelSet>().ToList();
        if (sets.Count == itemIds.Count)
        {
            endAction?.Invoke(sets);
            return;
        }
        var (on, off) = _dressData.PrepareAddDressItems([.. itemIds.Where(id => !ItemIsDressed(id))]);
        Change(on, off, () =>
        {
            sets.AddRange(on.Select(i => _dressData.GetDress(i.id)).OfType<LumoDressItemModelSet>());
            endAction?.Invoke(sets);
        });
    }

    public void RemoveDressItem(string itemId, Action? endAction = null) => RemoveDressItem([itemId], endAction);

    /// <summary>Takes things off; regions that must not be bare get what was there before.</summary>
    public void RemoveDressItem(IReadOnlyList<string> itemIds, Action? endAction = null)
    {
        if (DressIsLoading) return;
        if (!itemIds.Any(ItemIsDressed))
        {
            endAction?.Invoke();
            return;
        }
        var (on, off) = _dressData.PrepareRemoveDressItems(itemIds);
        Change(on, off, () => endAction?.Invoke());
    }

    private void Change(List<LumoDressItemHolder> on, List<LumoDressItemHolder> off, Action endAction)
    {
        DressIsLoading = true;
        _itemLoader.LoadItems(on, loaded =>
        {
            try
            {
                foreach (var item in off) TakeOff(item.id);
                foreach (var (item, models) in loaded) PutOn(item, models);
                if (_owner.DressRecordKey is { } key) dressStateModel.UpdateRoleDressItems(key, GetAllDressIds());
                Resources.ReleaseUnused();
            }
            finally
            {
                DressIsLoading = false;
            }
            endAction();
        });
    }

    private void PutOn(LumoDressItemHolder item, List<SceneObject> models)
    {
        // Worn without its model it would leave a hole, and nothing else could fill that.
        if (models.Count == 0) return;
        var set = new LumoDressItemModelSet(item);
        foreach (var model in models)
        {
            RebindModelBone(model);
            foreach (var renderer in model.GetAllInChildren<SkinnedRenderer>())
            {
                renderer.Transform.SetParent(SkeletonObject.Transform, ReparentMode.KeepLocalValues);
                renderer.Object.Layer = SkeletonObject.Layer;
                set.ItemRenderers.Add(renderer);
            }
            SceneObject.DestroyNow(model);
        }
        _dressData.AddDress(set);
    }

    private void TakeOff(string itemId)
    {
        if (_dressData.GetDress(itemId) is not { } set) return;
        foreach (var renderer in set.ItemRenderers) SceneObject.DestroyNow(renderer.Object);
        _dressData.RemoveDress(itemId);
    }

    /// <summary>Lets a model follow this person's bones. Its renderers then hang directly below it, and its own bones are gone.</summary>
    public void RebindModelBone(SceneObject model)
    {
        var renderers = model.GetAllInChildren<SkinnedRenderer>();
        foreach (var renderer in renderers)
        {
            renderer.RootBone = (renderer.RootBone is { } root ? GetBone(root.Object.Name) : null) ?? SkeletonObject.Transform;
            renderer.Bones = Array.ConvertAll(renderer.Bones, old =>
            {
                var bone = old is null ? null : GetBone(old.Object.Name);
                if (bone is null) Log.Error($"{this} has no bone [{old?.Object.Name}] for {renderer.Name}");
                return bone;
            });
            renderer.Transform.SetParent(model.Transform, ReparentMode.KeepLocalValues);
        }
        for (var i = model.ChildCount - 1; i >= 0; i--)
            if (model.Child(i).Get<SkinnedRenderer>() is null) SceneObject.DestroyNow(model.Child(i));
    }
}
