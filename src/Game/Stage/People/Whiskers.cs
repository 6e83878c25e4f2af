using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Beards and moustaches grow in the colour of the hair, a little darker. Men's brows do, too.</summary>
public static class Whiskers
{
    private const string Style = "boy_hair_";

    /// <summary>How light brows are beside a beard, on the lightest skin.</summary>
    private const float Brows = 0.76f;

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

    /// <summary>A shade darker than a beard, and darker with the skin: fair brows would be lost on a dark forehead.</summary>
    /// <returns>As #RRGGBB.</returns>
    public static string BrowsBelow(IEnumerable<string> hair, Color skin)
    {
        var (color, light) = (Color.Hex(ColorBelow(hair)), Brows * skin.R * byte.MaxValue);
        return "#" + Convert.ToHexString([(byte)(color.R * light), (byte)(color.G * light), (byte)(color.B * light)]);
    }

    /// <summary>For after changes of hair, whiskers or skin.</summary>
    public static void FitToHair(LumoRoleDress dress)
    {
        var hair = dress.GetDressIdsByCategory("hair");
        foreach (var category in (string[])["beards", "moustache"])
            foreach (var set in dress.GetDressItemsByCategory(category))
                set.ItemRenderers.ForEach(r => r.Color = Color.Hex(ColorBelow(hair)));
        var body = dress.Owner.Body;
        if (hair.Exists(static id => id.StartsWith(Style, StringComparison.Ordinal)) && body.GetRenderer(LumoRoleRendererID.Head) is { } head && body.GetRenderer(LumoRoleRendererID.EyeBrow) is { } brows)
            brows.Color = Color.Hex(BrowsBelow(hair, head.Color));
    }
}
