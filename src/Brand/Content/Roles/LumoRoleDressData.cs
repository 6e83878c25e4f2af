using Engine;

namespace Lumora.Content;

/// <summary>
/// Keeps what a person wears, and plans changes: which things come off, and which go on so that no main region stays bare. Bare
/// regions take what was worn there last, or else the role's basic clothes.
/// </summary>
public sealed class LumoRoleDressData(IReadOnlyDictionary<string, LumoDressItemHolder> itemHolderDic)
{
    private readonly OrderedDictionary<string, LumoDressItemModelSet> _worn = [];

    /// <summary>The main things that came off, by all that they covered; the latest is last.</summary>
    private readonly OrderedDictionary<LumoDressCoverLayer, LumoDressItemHolder> _lastCovers = [];

    private readonly Dictionary<string, SkinnedRenderer> _renderers = [];

    public string BoneItemId { get; private set; } = "";

    public IReadOnlyList<string> BasicItemIds { get; private set; } = [];

    /// <summary>Ids that plans do without, because their models can't be had.</summary>
    internal HashSet<string> Missing { get; } = [];

    public void InitBasicCoverItemDic(string boneItemId, IReadOnlyList<string> basicItemIds)
    {
        (BoneItemId, BasicItemIds) = (boneItemId, basicItemIds);
        _lastCovers.Clear();
    }

    /// <param name="set">Of something that isn't worn yet.</param>
    public void AddDress(LumoDressItemModelSet set)
    {
        _worn.Add(set.ItemHolder.id, set);
        CheckChangeForAddItem(set);
    }

    public void RemoveDress(string itemId)
    {
        if (_worn.Remove(itemId, out var set)) CheckChangeForRemoveItem(set);
    }

    public LumoDressItemModelSet? GetDress(string itemId) => _worn.GetValueOrDefault(itemId);

    public bool ItemIsDressed(string itemId) => _worn.ContainsKey(itemId);

    public List<string> GetAllDressIds() => [.. _worn.Keys];

    public List<LumoDressItemModelSet> GetAllDressItems() => [.. _worn.Values];

    public List<string> GetDressIdsByCategory(string categoryId) => IdsOf(GetDressItemsByCategory(categoryId));

    public List<LumoDressItemModelSet> GetDressItemsByCategory(string categoryId) =>
        [.. _worn.Values.Where(s => s.ItemHolder.ParentHolder?.id == categoryId)];

    public List<string> GetAllNonMainItemIds() => IdsOf(_worn.Values.Where(static s => s.ItemHolder.Category is { isMain: false }));

    internal static List<string> IdsOf(IEnumerable<LumoDressItemModelSet> sets) => [.. sets.Select(static s => s.ItemHolder.id)];

    /// <summary>Begins anew with these; of several renderers of one name the first counts.</summary>
    public void InitRendererDic(IEnumerable<LumoDressItemModelSet> sets)
    {
        _renderers.Clear();
        foreach (var renderer in sets.SelectMany(static s => s.ItemRenderers)) _renderers.TryAdd(renderer.Name, renderer);
    }

    public SkinnedRenderer? GetRenderer(string rendererName) => _renderers.GetValueOrDefault(rendererName);

    private void CheckChangeForAddItem(LumoDressItemModelSet set)
    {
        foreach (var renderer in set.ItemRenderers) _renderers[renderer.Name] = renderer;
    }

    private void CheckChangeForRemoveItem(LumoDressItemModelSet set)
    {
        foreach (var renderer in set.ItemRenderers) _renderers.Remove(renderer.Name);
        if (!set.ItemHolder.IsMain) return;
        _lastCovers.Remove(set.ItemHolder.CoverLayer);
        _lastCovers.Add(set.ItemHolder.CoverLayer, set.ItemHolder);
    }

    /// <summary>The ids to load and put on.</summary>
    /// <param name="itemIds">Not worn yet. Of two that conflict the later one wins.</param>
    /// <param name="conflictDatas">What has to come off first.</param>
    public List<string> PrepareAddDressItems(IReadOnlyList<string> itemIds, out List<LumoDressItemConflictData> conflictDatas)
    {
        var conflicts = new OrderedDictionary<string, LumoDressItemConflictData>();
        foreach (var item in Find(itemIds, nameof(PrepareAddDressItems)))
            foreach (var conflict in GetDressConflictDatas(item)) conflicts.TryAdd(conflict.itemHolder.id, conflict);
        var staying = _worn.Keys.Where(id => !conflicts.ContainsKey(id)).ToList();
        var added = new List<string>();
        foreach (var id in itemIds.Reverse()) TryFillUpDressItem(Find(id), added, staying, onlyInMainCategory: false);
        foreach (var item in _lastCovers.Values.Reverse()) TryFillUpDressItem(item, added, staying, onlyInMainCategory: false);
        FillUpWithBasics(added, staying);
        conflictDatas = [.. conflicts.Values];
        return added;
    }

    /// <summary>Like <see cref="PrepareAddDressItems"/>, for things to take off. A main thing without a replacement stays on.</summary>
    public List<string> PrepareRemoveDressItems(IReadOnlyList<string> itemIds, out List<LumoDressItemConflictData> conflictDatas)
    {
        var conflicts = new OrderedDictionary<string, LumoDressItemConflictData>();
        foreach (var item in Find(itemIds, nameof(PrepareRemoveDressItems)))
            conflicts.TryAdd(item.id, new LumoDressItemConflictData { itemHolder = item });
        var staying = _worn.Keys.Where(id => !conflicts.ContainsKey(id)).ToList();
        var added = new List<string>();
        foreach (var item in _lastCovers.Values.Reverse())
            if (!conflicts.ContainsKey(item.id)) TryFillUpDressItem(item, added, staying, onlyInMainCategory: false);
        FillUpWithBasics(added, staying);
        foreach (var id in itemIds) TryFillUpDressItem(Find(id), added, staying, onlyInMainCategory: true);
        added.RemoveAll(id => conflicts.Remove(id));
        conflictDatas = [.. conflicts.Values];
        return added;
    }

    private void FillUpWithBasics(List<string> added, List<string> staying)
    {
        foreach (var id in BasicItemIds.Reverse()) TryFillUpDressItem(Find(id), added, staying, onlyInMainCategory: true);
    }

    private LumoDressItemHolder? Find(string itemId) => itemHolderDic.GetValueOrDefault(itemId);

    private List<LumoDressItemHolder> Find(IReadOnlyList<string> itemIds, string asker)
    {
        var found = new List<LumoDressItemHolder>();
        foreach (var id in itemIds)
        {
            if (Find(id) is not { } item) Log.Error($"{nameof(LumoRoleDressData)}->{asker}: item [{id}] NOT exists in asset config !");
            else if (!Missing.Contains(id)) found.Add(item);
        }
        return found;
    }

    /// <summary>Adds the item to those that go on, if its place is still free.</summary>
    public void TryFillUpDressItem(LumoDressItemHolder? item, List<string> shouldAddedItemIds, List<string> currItemIds, bool onlyInMainCategory)
    {
        if (item is null || Missing.Contains(item.id) || (onlyInMainCategory && !item.IsMain)) return;
        if (GetDressConflictDatas(item, shouldAddedItemIds).Count == 0 && GetDressConflictDatas(item, currItemIds).Count == 0)
            shouldAddedItemIds.Add(item.id);
    }

    /// <summary>What of the worn things is in the way.</summary>
    public List<LumoDressItemConflictData> GetDressConflictDatas(LumoDressItemHolder? item) => GetDressConflictDatas(item, _worn.Keys);

    public List<LumoDressItemConflictData> GetDressConflictDatas(LumoDressItemHolder? item, IEnumerable<string>? itemIds) =>
        [.. (itemIds ?? []).Select(id => GetDressConflictData(item, Find(id))).OfType<LumoDressItemConflictData>()];

    /// <summary>The same thing twice, or two that cover the same, can't be worn together.</summary>
    public static LumoDressItemConflictData? GetDressConflictData(LumoDressItemHolder? newItem, LumoDressItemHolder? oldItem) =>
        newItem is not null && oldItem is not null && (newItem == oldItem || newItem.IsCoverLayerConflicted(oldItem))
            ? new LumoDressItemConflictData { itemHolder = oldItem } : null;
}
