using System.Globalization;
using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>Makes the models of dress items. Their assets come by signal; every loader hears every answer and takes its own.</summary>
public sealed class LumoDressItemLoader : GameView
{
    private static int _lastRequest = -1;

    private readonly Dictionary<string, Action<List<(LumoDressItemHolder Item, List<SceneObject> Models)>>> _waiting = [];

    [Inject] public LumoAssetRequestDressItemHolderSignal dressRequestItemHolderSignal { get; set; } = null!;
    [Inject] public LumoAssetRequestDressItemHolderFinishSignal dressRequestItemHolderFinishSignal { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        dressRequestItemHolderFinishSignal.AddListener(OnDressRequestItemFinish);
    }

    protected override void RemoveListeners()
    {
        dressRequestItemHolderFinishSignal.RemoveListener(OnDressRequestItemFinish);
        base.RemoveListeners();
    }

    /// <summary>The new objects hang below this one and belong to whoever asked.</summary>
    public void LoadItems(IReadOnlyList<LumoDressItemHolder> items, Action<List<(LumoDressItemHolder Item, List<SceneObject> Models)>> finishAction)
    {
        var request = (++_lastRequest).ToString(CultureInfo.InvariantCulture);
        _waiting.Add(request, finishAction);
        dressRequestItemHolderSignal.Dispatch(items, request);
    }

    private void OnDressRequestItemFinish(IReadOnlyList<LumoDressItemHolder> items, string requestId)
    {
        if (!_waiting.Remove(requestId, out var finishAction)) return;
        var loaded = new List<(LumoDressItemHolder, List<SceneObject>)>();
        try
        {
            foreach (var item in items)
            {
                loaded.Add((item, [.. item.modelHolders.Where(static m => m.AssetEntity is not null).Select(LoadModel)]));
                item.UnloadAsset();
            }
        }
        finally
        {
            // Whoever waits could never change clothes again without an answer.
            finishAction(loaded);
        }
    }

    private SceneObject LoadModel(LumoAssetModelHolder holder)
    {
        var model = LumoLoad.Instantiate(holder.AssetEntity!, Object);
        Material?[] materials = [.. holder.materialHolders.Select(static m => m.AssetEntity).OfType<Material>()];
        if (materials.Length == 0) return model;
        foreach (var renderer in model.GetAllInChildren<Renderer>())
        {
            if (holder.targetSmrs.Count == 0 || holder.targetSmrs.Contains(renderer.Name)) renderer.SharedMaterials = materials;
            else SceneObject.DestroyNow(renderer.Object);
        }
        return model;
    }
}
