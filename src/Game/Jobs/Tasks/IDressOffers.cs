namespace Game.Jobs;

/// <summary>What a role's wardrobe holds and everybody may wear.</summary>
public interface IDressOffers
{
    /// <param name="roleDress">"girl", "boy" or "bridemaids".</param>
    IReadOnlyList<string> GetItems(string roleDress, string category);
}
