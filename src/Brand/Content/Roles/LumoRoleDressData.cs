using Engine;

namespace Lumora.Content;

/// <summary>
/// Keeps what a person wears, and plans changes: which things come off, and which go on so that no main region stays bare. Bare
/// regions take what was worn there last, or else the role's basic clothes.
/// </summary>
public sealed class LumoRoleDressData(IReadOnlyDictionary<string, LumoDressItemHolder> items, IReadOnlyList<string> basicItemIds)
{
    private readonly OrderedDictionary<string, LumoDressItemModelSet> _worn = [];

    /// <summary>The main things that came off, by what they covered; the latest is last.</summary>
    private readonly OrderedDictionary<LumoDressCoverLayer, LumoDressItemHolder> _lastCovers = [];

    public IEnumerable<LumoDressItemModelSet> Worn => _worn.Values;

    public LumoDressItemModelSet? GetDress(string itemId) => _worn.GetValueOrDefault(itemId);

    public void AddDress(LumoDressItemModelSet set) => _worn.Add(set.ItemHolder.id, set);

    public void RemoveDress(string itemId)
    {
        if (!_worn.Remove(itemId, out var set) || !set.ItemHolder.IsMain) return;
        _lastCovers.Remove(set.ItemHolder.CoverLayer);
        _lastCovers.Add(set.ItemHolder.CoverLayer, set.ItemHolder);
    }

    /// <summary>The things to put on, and the worn ones that have to come off first.</summary>
    /// <param name="itemIds">Not worn yet. Of two that conflict the later one wins.</param>
    public (List<LumoDressItemHolder> On, List<LumoDressItemHolder> Off) PrepareAddDressItems(IReadOnlyList<string> itemIds)
    {
        var wanted = new List<LumoDressItemHolder>();
        foreach (var id in itemIds)
        {
            if (items.TryGetValue(id, out var item)) wanted.Add(item);
            else Log.Error($"{nameof(LumoRoleDressData)}->PrepareAddDressItems: item [{id}] NOT exists in asset config !");
        }
        var (off, staying) = Split(worn => wanted.Exists(worn.ConflictsWith));
        var on = new List<LumoDressItemHolder>();
        FillUp(on, staying, wanted.AsEnumerable().Reverse());
        FillUp(on, staying, _lastCovers.Values.Reverse());
        FillUp(on, staying, Basics);
        return (on, off);
    }

    /// <summary>Like <see cref="PrepareAddDressItems"/>, for things to take off. A main thing without a replacement stays on.</summary>
    public (List<LumoDressItemHolder> On, List<LumoDressItemHolder> Off) PrepareRemoveDressItems(IReadOnlyList<string> itemIds)
    {
        var (off, staying) = Split(worn => itemIds.Contains(worn.id));
        var on = new List<LumoDressItemHolder>();
        FillUp(on, staying, _lastCovers.Values.Reverse().Where(i => !off.Contains(i)));
        FillUp(on, staying, Basics);
        FillUp(on, staying, off.Where(static i => i.IsMain));
        var kept = on.Intersect(off).ToList();
        on.RemoveAll(kept.Contains);
        off.RemoveAll(kept.Contains);
        return (on, off);
    }

    private IEnumerable<LumoDressItemHolder> Basics =>
        basicItemIds.Reverse().Select(items.GetValueOrDefault).OfType<LumoDressItemHolder>().Where(static i => i.IsMain);

    private (List<LumoDressItemHolder> Off, List<LumoDressItemHolder> Staying) Split(Func<LumoDressItemHolder, bool> comesOff)
    {
        var byFate = _worn.Values.Select(static s => s.ItemHolder).ToLookup(comesOff);
        return ([.. byFate[true]], [.. byFate[false]]);
    }

    /// <summary>Takes each of the candidates that still finds its place free.</summary>
    private static void FillUp(List<LumoDressItemHolder> on, List<LumoDressItemHolder> staying, IEnumerable<LumoDressItemHolder> candidates)
    {
        foreach (var item in candidates)
            if (!on.Exists(item.ConflictsWith) && !staying.Exists(item.ConflictsWith)) on.Add(item);
    }
}
