using System.Globalization;
using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>Makes the models of dress items. Their assets come by signal; every loader hears every answer and takes its own.</summary>
public sealed class LumoDressItemLoader : GameView
{
    private static int _anonymousRequestId = -1;

    private readonly Dictionary<string, Action<OrderedDictionary<LumoDressItemHolder, List<SceneObject>>>?> _processing = [];
    private bool _isListening;

    [Inject] public LumoAssetRequestDressItemHolderSignal dressRequestItemHolderSignal { get; set; } = null!;
    [Inject] public LumoAssetRequestDressItemHolderFinishSignal dressRequestItemHolderFinishSignal { get; set; } = null!;
    [Inject] public LumoAssetControl dressHolderControl { get; set; } = null!;

    public bool HasProcessingRequest => _processing.Count > 0;

    public bool RequestIsProcessing(string requestId) => _processing.ContainsKey(requestId);

    /// <summary>Numbers run through all loaders, so no answer fits two of them.</summary>
    public static int NextAnonymousRequestId() => ++_anonymousRequestId;

    protected override void AddListeners()
    {
        base.AddListeners();
        ListenRequestFinish();
    }

    protected override void RemoveListeners()
    {
        CancelListenRequestFinish();
        base.RemoveListeners();
    }

    public void ListenRequestFinish()
    {
        if (!_isListening) dressRequestItemHolderFinishSignal.AddListener(OnDressRequestItemFinish);
        _isListening = true;
    }

    public void CancelListenRequestFinish()
    {
        if (_isListening) dressRequestItemHolderFinishSignal.RemoveListener(OnDressRequestItemFinish);
        _isListening = false;
    }

    /// <inheritdoc cref="LoadItemDict(IReadOnlyList{LumoDressItemHolder}, Action{OrderedDictionary{LumoDressItemHolder, List{SceneObject}}}, string)"/>
    public string LoadItemDict(IReadOnlyList<string> itemIds, Action<OrderedDictionary<LumoDressItemHolder, List<SceneObject>>>? finishAction, string requestId = "") =>
        LoadItemDict(dressHolderControl.ConfigHolder?.GetItemHolders(itemIds) ?? [], finishAction, requestId);

    /// <summary>The new objects hang below this one and belong to whoever asked.</summary>
    /// <param name="itemHolders">The things whose models are wanted.</param>
    /// <param name="finishAction">Always called, and usually before this returns.</param>
    /// <param name="requestId">Made up when empty.</param>
    /// <returns>The request's id; empty when nothing was asked for.</returns>
    public string LoadItemDict(
        IReadOnlyList<LumoDressItemHolder> itemHolders, Action<OrderedDictionary<LumoDressItemHolder, List<SceneObject>>>? finishAction, string requestId = "")
    {
        if (itemHolders.Count == 0) return Refuse("item holders is EMPTY !");
        if (requestId.Length == 0) requestId = NextAnonymousRequestId().ToString(CultureInfo.InvariantCulture);
        if (RequestIsProcessing(requestId)) return Refuse($"request id [{requestId}] ALREADY exists!");
        ListenRequestFinish();
        _processing.Add(requestId, finishAction);
        dressRequestItemHolderSignal.Dispatch(itemHolders, requestId);
        return requestId;

        string Refuse(string reason)
        {
            Log.Error($"[{this}]->LoadItems: {reason}");
            finishAction?.Invoke([]);
            return "";
        }
    }

    /// <summary>All models of one item; none when there is no such item.</summary>
    public void LoadItemModelList(string itemId, Action<List<SceneObject>?> finishAction) =>
        LoadItemDict([itemId], loaded => finishAction(loaded.Count > 0 ? loaded.GetAt(0).Value : null));

    /// <summary>The first model of an item, or none.</summary>
    public void LoadItemModel(string itemId, Action<SceneObject?> finishAction) => LoadItemModelList(itemId, models => finishAction(models?.FirstOrDefault()));

    /// <summary>Nothing is made for the request any more, and nobody told.</summary>
    public void CancelRequest(string requestId) => _processing.Remove(requestId);

    private void OnDressRequestItemFinish(IReadOnlyList<LumoDressItemHolder> itemHolders, string requestId)
    {
        if (!_processing.Remove(requestId, out var finishAction)) return;
        var loaded = new OrderedDictionary<LumoDressItemHolder, List<SceneObject>>();
        try
        {
            foreach (var item in itemHolders)
            {
                loaded[item] = LoadItemModels(item);
                item.UnloadAsset();
            }
        }
        finally
        {
            // Whoever waits could never change clothes again without an answer.
            finishAction?.Invoke(loaded);
        }
    }

    private List<SceneObject> LoadItemModels(LumoDressItemHolder item)
    {
        var models = new List<SceneObject>();
        for (var i = 0; i < item.modelHolders.Count; i++)
        {
            if (LoadModel(item.modelHolders[i]) is not { } model) continue;
            model.Name = $"{item.id}_{i}";
            models.Add(model);
        }
        return models;
    }

    private SceneObject? LoadModel(LumoAssetModelHolder modelHolder)
    {
        if (modelHolder.AssetEntity is null) return null;
        var model = LumoLoad.Instantiate(modelHolder.AssetEntity, Object);
        LoadModelMaterials(model, modelHolder);
        return model;
    }

    private static void LoadModelMaterials(SceneObject model, LumoAssetModelHolder modelHolder)
    {
        Material?[] materials = [.. modelHolder.materialHolders.Select(static m => m.AssetEntity).OfType<Material>()];
        if (materials.Length == 0) return;
        foreach (var renderer in model.GetAllInChildren<Renderer>())
        {
            if (modelHolder.TargetSmrSet.Count == 0 || modelHolder.TargetSmrSet.Contains(renderer.Name)) renderer.SharedMaterials = [.. materials];
            else SceneObject.DestroyNow(renderer.Object);
        }
    }
}
