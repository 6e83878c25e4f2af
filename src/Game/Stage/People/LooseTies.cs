using Lumora.Content;

namespace Game.Stage;

/// <summary>Over a loose shirt a tie hangs differently, so each has a second form: "bridegroom_tie_006_01" and "bridegroom_tie_006_a_01".</summary>
internal static class LooseTies
{
    public const string Category = "tie_alt";

    private const string LooseShirt = "001", Sign = "_a";

    /// <summary>Of an id: up to the tie's number.</summary>
    private const int NameLength = 18;

    /// <summary>Changes the tie for the one that fits the shirt, if need be.</summary>
    /// <param name="person">Who wears them.</param>
    /// <param name="next">Runs in any case.</param>
    public static void Fit(LumoRoleEntity person, Action next)
    {
        if (BetterTie(person.Dress) is { } tie) person.Dress.Queue.Wear([tie], _ => next());
        else next();
    }

    /// <summary>What fits the shirt, if the tie doesn't.</summary>
    private static string? BetterTie(LumoRoleDress worn)
    {
        if (Find("shirt") is not { } shirt || (Find("tie") ?? Find(Category)) is not { } tie) return null;
        var fitting = shirt.Contains(LooseShirt, StringComparison.Ordinal) ? LooseForm(tie) : TightForm(tie);
        return fitting == tie ? null : fitting;

        string? Find(string category) => worn.GetDressIdsByCategory(category).FirstOrDefault();
    }

    /// <summary>Whoever takes off a tie means both of its forms.</summary>
    public static List<string> WithVariants(IEnumerable<string> itemIds) =>
        [.. itemIds.SelectMany(static id => id.Contains("_tie_", StringComparison.Ordinal) ? [TightForm(id), LooseForm(id)] : (string[])[id])];

    private static bool IsLoose(string tie) => tie.Length > NameLength && tie[NameLength..].StartsWith(Sign + "_", StringComparison.Ordinal);

    private static string LooseForm(string tie) => tie.Length <= NameLength || IsLoose(tie) ? tie : tie.Insert(NameLength, Sign);

    private static string TightForm(string tie) => IsLoose(tie) ? tie.Remove(NameLength, Sign.Length) : tie;
}
