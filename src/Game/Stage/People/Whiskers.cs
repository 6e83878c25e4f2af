using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Beards and moustaches grow in the colour of the hair. Brows do, too, a little darker.</summary>
public static class Whiskers
{
    /// <summary>How light brows and beards are beside the colours below. Beards lie in the shade of the face: only lighter ones look like the hair.</summary>
    private const float Brows = 0.9f, Beards = 1.16f;

    /// <summary>How much whiskers take of the dark colour on the darkest skin: blond would look like moss there.</summary>
    private const float Darkest = 0.74f;

    private const string Brown = "#5E4236", Dark = "#2A140C";

    /// <summary>For what a turban hides.</summary>
    private const string Hidden = "#38282F";

    /// <summary>For each hair style, by its number. Women's dark hair has brows of the same soft brown below it.</summary>
    private static readonly (string Style, string[] Colors)[] Known =
    [
        ("boy_hair_", ["#70452A", "#4F352A", "#29232D", "#3A2923", "#A96C36", "#8A371C", "#52352A", "#BC8642", "#483128", Hidden]),
        ("bride_hair_", [Brown, "#AC5525", Brown, Brown, Brown, Brown, "#A97A40", "#87592F", Brown, Brown]),
    ];

    /// <param name="hair">What somebody wears on the head, by its id.</param>
    /// <param name="skin">Its colour. Whiskers keep a touch of the hair's hue on all skins, but are darker on dark ones: they would be lost there.</param>
    /// <returns>As #RRGGBB.</returns>
    public static string ColorBelow(IEnumerable<string> hair, Color skin) => Below(hair, skin, Beards);

    /// <inheritdoc cref="ColorBelow"/>
    public static string BrowsBelow(IEnumerable<string> hair, Color skin) => Below(hair, skin, Brows);

    private static string Below(IEnumerable<string> hair, Color skin, float light)
    {
        var dark = Math.Clamp((0.9f - skin.R) * 2, 0, 1) * Darkest;
        return Hex(Color.Lerp(Color.Hex(Find(hair) ?? Hidden), Color.Hex(Dark), dark) * new Color(light, light, light));
    }

    /// <returns>As #RRGGBB.</returns>
    public static string Hex(Color color) => "#" + Convert.ToHexString(BitConverter.GetBytes(color.ToBytes()).AsSpan(0, 3));

    private static string? Find(IEnumerable<string> hair)
    {
        foreach (var id in hair)
            foreach (var (style, colors) in Known)
                if (id.StartsWith(style, StringComparison.Ordinal) && int.TryParse(id.AsSpan(style.Length, 3), out var number) && number > 0 && number <= colors.Length) return colors[number - 1];
        return null;
    }

    /// <summary>For after changes of hair, whiskers, skin or the face's form.</summary>
    public static void Fit(LumoRoleDress dress)
    {
        var (hair, body) = (dress.GetDressIdsByCategory("hair"), dress.Owner.Body);
        var head = body.GetRenderer(LumoRoleRendererID.Head);
        foreach (var category in (string[])["beards", "moustache"])
        {
            foreach (var whiskers in dress.GetDressItemsByCategory(category).SelectMany(static set => set.ItemRenderers))
            {
                whiskers.Color = Color.Hex(ColorBelow(hair, head?.Color ?? Color.White));
                for (var shape = 0; shape < head?.ShapeWeights.Length; shape++) whiskers.SetShape(shape, head.GetShape(shape));
            }
        }
        Teeth.Fit(dress);
        if (head is null || body.GetRenderer(LumoRoleRendererID.EyeBrow) is not { } brows) return;
        if (Find(hair) is not null) brows.Color = Color.Hex(BrowsBelow(hair, head.Color));
        for (var shape = 0; shape < head.ShapeWeights.Length; shape++) brows.SetShape(shape, head.GetShape(shape));
    }
}
