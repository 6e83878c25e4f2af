using Engine;

namespace Game.Jobs;

/// <summary>What a person's appearance is picked from. Three light skins stand three times each, so that every pick is as likely as planned.</summary>
public static class HomeData
{
    private const int HeadShapes = 10;

    private static readonly Color[] BoySkinColor = SkinTable(new Color(0.95f, 0.8f, 0.68f), (160, 154, 154), (154, 139, 137), (161, 157, 149), (148, 140, 126), (113, 98, 89));
    private static readonly Color[] GirlSkinColor = SkinTable(new Color(0.97f, 0.83f, 0.72f), (147, 130, 130), (141, 115, 113), (148, 133, 125), (135, 116, 102), (100, 74, 65));

    /// <summary>None for what is a shape.</summary>
    public static Color[]? GetColors(HomeCategory category) => category switch
    {
        HomeCategory.SkinColor => GirlSkinColor,
        HomeCategory.SkinColor_Boy => BoySkinColor,
        _ => null,
    };

    public static int CategoryLength(HomeCategory category) => category switch
    {
        HomeCategory.Head or HomeCategory.EyeSize => HeadShapes,
        HomeCategory.FaceSize or HomeCategory.NoseSize or HomeCategory.MouthSize => 6,
        _ => GetColors(category)!.Length,
    };

    /// <summary>Which of the five tones a pick of a skin shows.</summary>
    public static int SkinTone(int index) => index < 9 ? index / 3 : index - 6;

    /// <summary>One pick for each category.</summary>
    public static List<GameCharacterHomeData> RandomHomeData(params HomeCategory[] categories) =>
        [.. categories.Select(static c => new GameCharacterHomeData(c, Chance.Next(CategoryLength(c))))];

    /// <summary>Tints every part of a skin.</summary>
    public static void SetRenderColor(HomeCategory category, SkinnedRenderer? renderer, int index)
    {
        if (renderer is null) Log.Error("skinned renderer is missing");
        else renderer.Color = GetColors(category)![index];
    }

    /// <summary>One shape fully, all others not at all. Of several picks for one face the last one counts.</summary>
    public static void SetBlendShape(SkinnedRenderer? renderer, int index)
    {
        if (renderer is null) Log.Error("skinned renderer is missing");
        else
            for (var i = 0; i < HeadShapes; i++) renderer.SetShape(i, i == index ? 100 : 0);
    }

    /// <summary>The tones lie close together and are spread a little, so that they look like skin under the scenes' warm light.</summary>
    /// <param name="first">How the first tone looks.</param>
    /// <param name="tones">From light to dark.</param>
    private static Color[] SkinTable(Color first, params (int R, int G, int B)[] tones)
    {
        var reference = tones[0];
        var colors = tones.Select(t =>
        {
            var light = MathF.Sqrt((float)(t.R + t.G + t.B) / (reference.R + reference.G + reference.B));
            float See(float first, int tone, int from) => first * light * MathF.Pow((float)tone / from, 1.5f);
            return new Color(See(first.R, t.R, reference.R), See(first.G, t.G, reference.G), See(first.B, t.B, reference.B));
        }).ToArray();
        return [.. colors[..3].SelectMany(static c => Enumerable.Repeat(c, 3)), .. colors[3..]];
    }
}
