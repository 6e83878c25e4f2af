namespace Game.Shell;

/// <summary>Until the wardrobe's configuration is there.</summary>
internal sealed class PlainOffers : IDressOffers
{
    public IReadOnlyList<string> GetItems(string roleDress, string category) => [$"{roleDress}_{category}_001"];
}
