/*
 * Parses the wardrobe's JSON text once into shared role and item lists, empty if the resource is
 * missing; a host reset drops them, so the next use reads again.
 */
using Engine;

namespace Lumora.Content;

/// <summary>Everybody's models and wardrobe, as the makers of the clothes list them.</summary>
public sealed class LumoAssetConfigHolder
{
    private const string Path = "asset_config/wardrobe";

    private static LumoAssetConfigHolder? _instance;
    private Dictionary<string, LumoDressItemHolder>? _byId;

    public Dictionary<string, LumoRoleHolder> roles = [];
    public List<LumoDressItemHolder> items = [];

    static LumoAssetConfigHolder() => Host.OnReset(static () => _instance = null);

    /// <summary>Read at first use.</summary>
    public static LumoAssetConfigHolder Instance => _instance ??=
        Resources.Load<TextResource>(Path) is { } text ? JsonMapper.FromJson<LumoAssetConfigHolder>(text.Text)! : new LumoAssetConfigHolder();

    public LumoDressItemHolder? GetItem(string id)
    {
        // Indexed on the first call, so items added later are missed here though GetItems finds
        // them; a duplicate id throws, an unknown one gives null.
        _byId ??= items.ToDictionary(static i => i.id);
        return _byId.GetValueOrDefault(id);
    }

    public IReadOnlyList<LumoDressItemHolder> GetItems(string wardrobe, string category) =>
        items.FindAll(i => i.wardrobe == wardrobe && i.category == category);
}
