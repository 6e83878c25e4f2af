using Engine;

namespace Lumora.Content;

/// <summary>
/// What a person wears. A new item takes off whatever covers the same region; a region that must not be bare is then covered by
/// what was worn there before.
/// </summary>
public sealed class LumoRoleDress : Component
{
    private readonly Dictionary<LumoDressItemHolder, List<SkinnedRenderer>> _worn = [];
    private readonly Dictionary<LumoDressCoverLayer, LumoDressItemHolder> _lastCovers = [];

    internal LumoRoleEntity Entity { get; set; } = null!;

    public IEnumerable<string> WornIds => _worn.Keys.Select(static i => i.id);

    public bool IsWorn(string id) => _worn.Keys.Any(i => i.id == id);

    /// <summary>Changes into exactly these things. Of two that conflict the later one wins.</summary>
    public void SetDress(IEnumerable<string> ids)
    {
        foreach (var item in _worn.Keys.ToList()) Remove(item);
        _lastCovers.Clear();
        foreach (var id in ids) Add(id);
    }

    public void Add(string id)
    {
        if (LumoAssetConfigHolder.Instance.GetItem(id) is not { } item)
        {
            Log.Error($"There is no dress item {id}");
            return;
        }
        if (_worn.ContainsKey(item)) return;
        foreach (var other in _worn.Keys.Where(o => (o.CoverLayer & item.CoverLayer) != 0).ToList()) Remove(other);
        Wear(item);
        CoverBareRegions();
        TuckUnderCoat();
    }

    /// <summary>Takes an item off, unless that would leave a person bare.</summary>
    public void TakeOff(string id)
    {
        if (_worn.Keys.FirstOrDefault(i => i.id == id) is not { } item || (item.CoverLayer & LumoDressCategories.MainLayers) != 0) return;
        Remove(item);
        TuckUnderCoat();
    }

    private void Wear(LumoDressItemHolder item)
    {
        _worn.Add(item, Entity.AddModel(item.model));
        foreach (var layer in Enum.GetValues<LumoDressCoverLayer>())
            if ((layer & item.CoverLayer & LumoDressCategories.MainLayers) != 0 && int.PopCount((int)layer) == 1) _lastCovers.TryAdd(layer, item);
    }

    private void Remove(LumoDressItemHolder item)
    {
        if (!_worn.Remove(item, out var parts)) return;
        foreach (var part in parts) SceneObject.Destroy(part.Object);
        foreach (var (layer, _) in _lastCovers.Where(c => (c.Key & item.CoverLayer) != 0).ToList()) _lastCovers[layer] = item;
    }

    private LumoDressCoverLayer Covered => _worn.Keys.Aggregate(LumoDressCoverLayer.None, static (all, i) => all | i.CoverLayer);

    private void CoverBareRegions()
    {
        foreach (var (layer, item) in _lastCovers.ToList())
        {
            if ((Covered & layer) != 0) continue;
            // A dress can't come back under a shirt: the region then takes the first thing of its own that there is.
            var fitting = (item.CoverLayer & Covered) == 0 ? item : LumoAssetConfigHolder.Instance.items.Find(i =>
                i.wardrobe == item.wardrobe && i.CoverLayer == layer);
            if (fitting is not null && !_worn.ContainsKey(fitting)) Wear(fitting);
        }
    }

    /// <summary>Shirts have a part that would show through a coat; it is left undrawn.</summary>
    private void TuckUnderCoat()
    {
        var hasCoat = (Covered & LumoDressCoverLayer.Top_Coat) != 0;
        foreach (var (item, parts) in _worn)
        {
            if (item.CoverLayer != LumoDressCoverLayer.Top_Underwear) continue;
            foreach (var part in parts)
                if (part.SharedMaterials is [var first, var second, ..]) part.SetMaterial(1, hasCoat ? null : second ?? first);
        }
    }
}
