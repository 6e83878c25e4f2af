using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Beards and moustaches grow in the colour of the hair, a little darker.</summary>
public static class Whiskers
{
    private const string Style = "boy_hair_";

    /// <summary>For each of the men's hair styles; what a turban hides is dark.</summary>
    private static readonly string[] Colors =
        ["#694026", "#4F352A", "#211C26", "#3A2923", "#A0632F", "#8A371C", "#35221C", "#BC8642", "#483128", "#38282F"];

    /// <param name="hair">What somebody wears on the head, by its id.</param>
    /// <returns>As #RRGGBB.</returns>
    public static string ColorBelow(IEnumerable<string> hair)
    {
        var style = hair.FirstOrDefault(static id => id.StartsWith(Style, StringComparison.Ordinal));
        return style is not null && int.TryParse(style.AsSpan(Style.Length, 3), out var number) && number > 0 && number <= Colors.Length ? Colors[number - 1] : Colors[^1];
    }

    /// <summary>For after changes of hair or whiskers.</summary>
    public static void FitToHair(LumoRoleDress dress)
    {
        foreach (var category in (string[])["beards", "moustache"])
            foreach (var set in dress.GetDressItemsByCategory(category))
                set.ItemRenderers.ForEach(r => r.Color = Color.Hex(ColorBelow(dress.GetDressIdsByCategory("hair"))));
    }
}
