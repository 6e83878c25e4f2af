using Lumora.Content;

namespace Game.Shell;

/// <summary>What the makers' list holds; nothing in it is locked.</summary>
internal sealed class WardrobeOffers : IDressOffers
{
    public IReadOnlyList<string> GetItems(string roleDress, string category) =>
        [.. LumoAssetConfigHolder.Instance.GetItems(roleDress, category).Select(static i => i.id).Where(static id => !IsEveryday(id))];

    private static bool IsEveryday(string id) => id.StartsWith("girl_", StringComparison.Ordinal) || id.StartsWith("boy_top", StringComparison.Ordinal);
}
