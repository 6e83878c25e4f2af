using Engine;

namespace Lumora.Content;

/// <summary>
/// Changes a person's clothes. Models come with a skeleton of their own; their renderers are moved onto the person's by the bones'
/// names, and the rest of the model goes. Requests during a change are dropped; <see cref="Queue"/> lets them wait instead.
/// </summary>
public sealed partial class LumoRoleDress : LumoRoleUnitBase, ILumoRoleBodyProvider
{
    private LumoRoleSkeleton _skeleton = null!;
    private LumoDressItemLoader _itemLoader = null!;
    private LumoRoleDressData _dressData = null!;

    [Inject] public LumoDressStateModel dressStateModel { get; set; } = null!;

    /// <summary>What the role may choose from.</summary>
    public LumoRoleDressHolder? DressHolder { get; private set; }

    /// <summary>The first clothes are on; never without a skeleton.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Requests are dropped meanwhile, those of callbacks too.</summary>
    public bool DressIsLoading { get; private set; }

    /// <summary>Changes that wait for each other.</summary>
    public LumoDressQueue Queue { get; private set; } = null!;

    public event Action<SkinnedRenderer, bool>? OnRendererChanged;

    internal event Action? BecameReady;

    /// <summary>A change is over, and the next may begin.</summary>
    internal event Action? BecameFree;

    /// <summary>Holds the bones, and what is worn.</summary>
    internal SceneObject SkeletonObject => _skeleton.Root;

    public override void Init(LumoRoleEntity owner)
    {
        base.Init(owner);
        Queue = new LumoDressQueue(this);
        var role = owner.RoleHolder;
        DressHolder = role.DressHolder;
        if (DressHolder is null) Log.Error($"[{this}]->Init: dress holder NOT exists!");
        _dressData = new LumoRoleDressData(((LumoAssetConfigHolder)role.ParentHolder!).ItemHolderDic);
        _dressData.InitBasicCoverItemDic(role.boneItemId, role.basicItemIds);
        _itemLoader = Object.GetOrAdd<LumoDressItemLoader>();
        _itemLoader.LoadItemModel(role.boneItemId, skeleton =>
        {
            if (skeleton is null)
            {
                Log.Error($"{owner} has no skeleton, for there is no model of [{role.boneItemId}]");
                return;
            }
            _skeleton = new LumoRoleSkeleton(skeleton, this);
            AddDressItem(GetRecordDressItems() is { Count: > 0 } recorded ? recorded : role.basicItemIds, sets =>
            {
                _dressData.InitRendererDic(sets);
                IsReady = true;
                BecameReady?.Invoke();
            });
        });
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Queue.Close();
    }

    public void AddDressItem(string itemId, Action<LumoDressItemModelSet?>? endAction = null) =>
        AddDressItem([itemId], sets => endAction?.Invoke(sets.FirstOrDefault()));

    /// <summary>Puts things on; what covers the same regions comes off. What has no model stays away, and what it would replace stays on.</summary>
    /// <param name="itemIds">Of two that conflict the later one wins.</param>
    /// <param name="endAction">Gets what was worn already, then what was put on, also what had to go on with it.</param>
    public void AddDressItem(IReadOnlyList<string> itemIds, Action<List<LumoDressItemModelSet>>? endAction = null)
    {
        if (DressIsLoading) return;
        var sets = itemIds.Select(_dressData.GetDress).OfType<LumoDressItemModelSet>().ToList();
        var others = itemIds.Where(id => !ItemIsDressed(id)).ToList();
        if (others.Count == 0)
        {
            endAction?.Invoke(sets);
            return;
        }
        Change(() => (_dressData.PrepareAddDressItems(others, out var off), off), on =>
        {
            sets.AddRange(on.Select(_dressData.GetDress).OfType<LumoDressItemModelSet>());
            endAction?.Invoke(sets);
        });
    }

    public void RemoveDressItem(string itemId, Action? endAction = null) => RemoveDressItem([itemId], endAction);

    /// <summary>Takes things off; regions that must not be bare get what was there before.</summary>
    public void RemoveDressItem(IReadOnlyList<string> itemIds, Action? endAction = null)
    {
        if (DressIsLoading) return;
        var worn = itemIds.Where(ItemIsDressed).ToList();
        if (worn.Count == 0) endAction?.Invoke();
        else Change(() => (_dressData.PrepareRemoveDressItems(worn, out var off), off), _ => endAction?.Invoke());
    }

    public void RemoveDressItemByCategory(string category) => RemoveDressItem(GetDressIdsByCategory(category));

    public void ResetDressItem(string itemId, Action<LumoDressItemHolder?>? endAction = null) =>
        ResetDressItem([itemId], items => endAction?.Invoke(items.FirstOrDefault()));

    /// <summary>Makes worn things anew, as their models are: what was painted or tinted is gone.</summary>
    public void ResetDressItem(IReadOnlyList<string> itemIds, Action<List<LumoDressItemHolder>>? endAction = null)
    {
        if (DressIsLoading) return;
        var worn = itemIds.Where(ItemIsDressed).Distinct().ToList();
        Change(
            () =>
            {
                var there = worn.FindAll(id => !_dressData.Missing.Contains(id));
                return (there, there.ConvertAll(id => new LumoDressItemConflictData { itemHolder = GetDressItem(id)!.ItemHolder }));
            },
            on => endAction?.Invoke(on.ConvertAll(id => GetDressItem(id)!.ItemHolder)));
    }

    /// <summary>Loads a plan's clothes and swaps them in. If a model can't be had, it plans anew without it, so that nobody stands bare.</summary>
    private void Change(Func<(List<string> On, List<LumoDressItemConflictData> Off)> plan, Action<List<string>> endAction)
    {
        DressIsLoading = true;
        _dressData.Missing.Clear();
        Load();

        void Load()
        {
            var (on, off) = plan();
            if (on.Count == 0) Finish(on, off, []);
            else _itemLoader.LoadItemDict(on, loaded =>
            {
                var missing = on.FindAll(id => !loaded.Any(l => l.Key.id == id && l.Value.Count == l.Key.modelHolders.Count));
                if (missing.Count == 0)
                {
                    Finish(on, off, loaded);
                    return;
                }
                foreach (var model in loaded.Values.SelectMany(static m => m)) SceneObject.DestroyNow(model);
                _dressData.Missing.UnionWith(missing);
                Load();
            });
        }

        void Finish(List<string> on, List<LumoDressItemConflictData> off, OrderedDictionary<LumoDressItemHolder, List<SceneObject>> loaded)
        {
            try
            {
                AddDressModelSets(loaded, off);
            }
            catch (Exception e)
            {
                // One bad model must not keep this person from ever changing clothes again.
                Log.Exception(e, this);
            }
            DressIsLoading = false;
            try
            {
                endAction(on);
            }
            finally
            {
                BecameFree?.Invoke();
            }
        }
    }

    private void AddDressModelSets(OrderedDictionary<LumoDressItemHolder, List<SceneObject>> loaded, List<LumoDressItemConflictData> conflicts)
    {
        foreach (var conflict in conflicts) RemoveDressModelSet(conflict.itemHolder.id);
        foreach (var (item, models) in loaded) AddDressModelSet(item, models);
        RecordDressItems();
        Resources.ReleaseUnused();
    }

    private void AddDressModelSet(LumoDressItemHolder item, List<SceneObject> models)
    {
        var set = new LumoDressItemModelSet(item);
        foreach (var model in models)
        {
            RebindModelBone(model);
            foreach (var renderer in model.GetAllInChildren<SkinnedRenderer>())
            {
                renderer.Transform.SetParent(SkeletonObject.Transform, ReparentMode.KeepLocalValues);
                renderer.Object.Layer = SkeletonObject.Layer;
                set.ItemRenderers.Add(renderer);
                OnRendererChanged?.Invoke(renderer, true);
            }
            SceneObject.DestroyNow(model);
        }
        _dressData.AddDress(set);
        if ((item.CoverLayer & _coveredLayers) != 0) set.SetIsActive(false);
    }

    private void RemoveDressModelSet(string itemId)
    {
        if (GetDressItem(itemId) is not { } set) return;
        foreach (var renderer in set.ItemRenderers)
        {
            OnRendererChanged?.Invoke(renderer, false);
            SceneObject.DestroyNow(renderer.Object);
        }
        _dressData.RemoveDress(itemId);
    }

    /// <summary>None for people whose clothes nobody keeps.</summary>
    public IReadOnlyList<string>? GetRecordDressItems() => Owner.IsDressRecordActive ? dressStateModel.GetRoleDressItems(Owner.DressRecrodKey) : null;

    public void RecordDressItems()
    {
        if (Owner.IsDressRecordActive) dressStateModel.UpdateRoleDressItems(Owner.DressRecrodKey, GetAllDressIds());
    }
}
