using System.Text.Json;
using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>Owns the asset configuration for the whole run, and loads the models of dress items for those who ask by signal.</summary>
public sealed class LumoAssetControl : GameView
{
    public const string DEFAULT_CONFIG_FILE_PATH = "asset_config/config_asset_global";

    [Inject] public LumoAssetLoadConfigHolderSignal dressLoadConfigHolderSignal { get; set; } = null!;
    [Inject] public LumoAssetLoadConfigHolderFinishSignal dressLoadConfigHolderFinishSignal { get; set; } = null!;
    [Inject] public LumoAssetRequestDressItemHolderSignal dressRequestItemHolderSignal { get; set; } = null!;
    [Inject] public LumoAssetRequestDressItemHolderFinishSignal dressRequestItemHolderFinishSignal { get; set; } = null!;

    /// <summary>None until it was read.</summary>
    public LumoAssetConfigHolder? ConfigHolder { get; private set; }

    /// <summary>Somebody has asked for the configuration. It is read for the first request only, whether that succeeds or not.</summary>
    public bool ConfigIsReady { get; private set; }

    protected override void AddListeners()
    {
        base.AddListeners();
        dressLoadConfigHolderSignal.AddListener(LoadConfig);
        dressRequestItemHolderSignal.AddListener(LoadItems);
    }

    protected override void RemoveListeners()
    {
        dressLoadConfigHolderSignal.RemoveListener(LoadConfig);
        dressRequestItemHolderSignal.RemoveListener(LoadItems);
        base.RemoveListeners();
    }

    private void LoadConfig(string path)
    {
        if (!ConfigIsReady)
        {
            ConfigHolder = ReadRoot(path);
            ConfigHolder?.LoadAsset();
        }
        if (ConfigHolder is null) Log.Error($"[{this}]->LoadConfigData: FAILED !");
        ConfigHolder?.LinkParent(null);
        ConfigIsReady = true;
        dressLoadConfigHolderFinishSignal.Dispatch(ConfigHolder is not null);
    }

    /// <summary>The document that lists all others; none when it can't be read.</summary>
    public static LumoAssetConfigHolder? ReadRoot(string path = "")
    {
        if (path.Length == 0) path = DEFAULT_CONFIG_FILE_PATH;
        if (Resources.Load<TextResource>(path) is not { } text)
        {
            Log.Error($"GLOBAL CONFIG LOAD FAILED: config data NOT exists in path: [{path}].");
            return null;
        }
        try
        {
            if (JsonMapper.FromJson<LumoAssetConfigHolder>(text.Text) is { } root) return root;
        }
        catch (JsonException e)
        {
            Log.Error(e.Message);
        }
        Log.Error("GLOBAL CONFIG LOAD FAILED: config data parse failed!");
        return null;
    }

    private void LoadItems(IReadOnlyList<LumoDressItemHolder> items, string requestId)
    {
        Resources.ReadModelsAhead(items.SelectMany(static i => i.modelHolders).Select(static m => m.AssetPathWithoutExtension));
        foreach (var item in items)
        {
            try
            {
                item.LoadAsset();
            }
            catch (Exception e)
            {
                // Whoever asked must hear an answer.
                Log.Exception(e, this);
            }
        }
        dressRequestItemHolderFinishSignal.Dispatch(items, requestId);
    }
}
