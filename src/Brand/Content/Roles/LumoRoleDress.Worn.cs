using Engine;

namespace Lumora.Content;

/// <summary>What the person wears: asking, showing and hiding; and things on the skeleton that are no clothes.</summary>
public sealed partial class LumoRoleDress
{
    /// <summary>Skirts that end higher leave the shadow to be seen.</summary>
    private const float AnkleHeight = 0.2f;

    private readonly Dictionary<string, SceneObject> _dressObjects = [];
    private LumoDressCoverLayer _coveredLayers;

    public bool ItemIsDressed(string itemId) => _dressData.ItemIsDressed(itemId);

    /// <summary>None when it isn't worn.</summary>
    public LumoDressItemModelSet? GetDressItem(string itemId) => _dressData.GetDress(itemId);

    public List<string> GetAllDressIds() => _dressData.GetAllDressIds();

    public List<LumoDressItemModelSet> GetAllDressItems() => _dressData.GetAllDressItems();

    public List<string> GetAllNonMainItemIds() => _dressData.GetAllNonMainItemIds();

    public List<string> GetDressIdsByCategory(string categoryId) => _dressData.GetDressIdsByCategory(categoryId);

    public List<LumoDressItemModelSet> GetDressItemsByCategory(string categoryId) => _dressData.GetDressItemsByCategory(categoryId);

    public List<string> GetDressItemIdsByCoverLayer(LumoDressCoverLayer coverLayer) => LumoRoleDressData.IdsOf(GetDressItemsByCoverLayer(coverLayer));

    /// <summary>What covers any of these regions.</summary>
    public List<LumoDressItemModelSet> GetDressItemsByCoverLayer(LumoDressCoverLayer coverLayer) =>
        GetAllDressItems().FindAll(s => s.ItemHolder.IsCoverLayerConflicted(coverLayer));

    public void SetDressItemsActive(string itemId, bool active) => GetDressItem(itemId)?.SetIsActive(active);

    public void SetDressItemsActiveByCategory(string categoryId, bool active) =>
        GetDressItemsByCategory(categoryId).ForEach(s => s.SetIsActive(active));

    /// <summary>Shows or hides what covers any of these regions.</summary>
    public void SetDressItemsActiveByCoverLayer(LumoDressCoverLayer coverLayer, bool active) =>
        GetDressItemsByCoverLayer(coverLayer).ForEach(s => s.SetIsActive(active));

    /// <summary>How far clothes reach from the person's middle near the ground, in metres.</summary>
    internal float HemReach
    {
        get
        {
            var farthest = 0f;
            foreach (var set in GetAllDressItems())
                foreach (var renderer in set.ItemRenderers)
                    foreach (var point in renderer.Mesh?.Points ?? [])
                        if (point.Y < AnkleHeight) farthest = MathF.Max(farthest, point.X * point.X + point.Z * point.Z);
            return MathF.Sqrt(farthest);
        }
    }

    /// <summary>Regions below something that is no clothing of the person's, such as a bathrobe: what they wear there is hidden, later things too.</summary>
    public LumoDressCoverLayer CoveredLayers
    {
        get => _coveredLayers;
        set
        {
            var before = _coveredLayers;
            _coveredLayers = value;
            foreach (var set in GetDressItemsByCoverLayer(before | value)) set.SetIsActive(!set.ItemHolder.IsCoverLayerConflicted(value));
        }
    }

    /// <summary>Hangs a thing with bones onto the skeleton. It is not worn: nothing pushes it off, and nobody records it.</summary>
    /// <returns>False when the id is taken.</returns>
    public bool AddDressObject(string id, SceneObject o)
    {
        if (_dressObjects.ContainsKey(id)) return false;
        LumoLoad.SetParent(o, Object, TransStayOption.Non);
        RebindModelBone(o);
        LumoRoleEntity.SetLayer(o, SkeletonObject.Layer);
        _dressObjects.Add(id, o);
        return true;
    }

    /// <inheritdoc cref="AddDressObject(string, SceneObject)"/>
    /// <returns>False when the id is taken, or the path leads to nothing.</returns>
    public bool AddDressObject(string id, string assetPath) =>
        !_dressObjects.ContainsKey(id) && LumoLoad.Instantiate(assetPath, Object) is { } o && AddDressObject(id, o);

    public SceneObject? GetDressObject(string id) => Living(_dressObjects.GetValueOrDefault(id));

    /// <returns>False when there is none of that id.</returns>
    public bool RemoveDressObject(string id, bool destoryGo)
    {
        if (!_dressObjects.Remove(id, out var o)) return false;
        if (destoryGo) SceneObject.Destroy(o);
        return true;
    }

    /// <summary>
    /// Puts an item over what the person wears, as a scene's own thing: a bathrobe. It pushes nothing off and nobody records it; the clothes
    /// below are hidden until <see cref="TakeOffCover"/>. Without a model nothing changes.
    /// </summary>
    /// <param name="worn">Runs once it is there.</param>
    public void PutOver(string itemId, LumoDressCoverLayer coveredLayers, Action? worn = null) => _itemLoader.LoadItemModel(itemId, model =>
    {
        if (model is not null && AddDressObject(itemId, model)) CoveredLayers |= coveredLayers;
        else SceneObject.Destroy(model);
        worn?.Invoke();
    });

    /// <summary>Takes such a thing off again, and shows all clothes.</summary>
    public void TakeOffCover(string itemId)
    {
        if (RemoveDressObject(itemId, destoryGo: true)) CoveredLayers = LumoDressCoverLayer.None;
    }

    internal IReadOnlyCollection<string> DressObjectIds => _dressObjects.Keys;

    public Transform? GetBone(string boneName) => _skeleton.GetBone(boneName);

    /// <summary>Of something worn.</summary>
    public SkinnedRenderer? GetRenderer(string rendererName) => _dressData.GetRenderer(rendererName);

    /// <summary>Lets a model follow this person's bones. Its renderers then hang directly below it, and its own bones are gone.</summary>
    public void RebindModelBone(SceneObject model) => _skeleton.RebindModelBone(model);

    public LumoRoleDressSceneHolder? GetDressSceneHolder(string sceneId) => DressHolder?.GetSceneHolder(sceneId);
}
