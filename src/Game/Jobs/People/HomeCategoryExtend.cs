using Engine;

namespace Game.Jobs;

/// <summary>Draws picks of an appearance, and shows them on a person's renderers.</summary>
public static class HomeCategoryExtend
{
    /// <summary>Every face has so many forms, whatever the category.</summary>
    private const int Shapes = 10;

    /// <summary>How the first tone of each table looks in the scenes' warm light.</summary>
    private static readonly Color FirstGirl = new(0.97f, 0.83f, 0.72f), FirstBoy = new(0.95f, 0.8f, 0.68f);

    public static HomeData HomeData { get; } = new();

    /// <summary>None when the table holds something else.</summary>
    public static IReadOnlyList<T>? GetItemList<T>(this HomeCategory pCategory) => HomeData.GetData(pCategory) as IReadOnlyList<T>;

    public static T? GetValue<T>(this HomeCategory pCategory, int pIndex) => pCategory.GetItemList<T>() is { } list ? list[pIndex] : default;

    public static bool IsSkin(this HomeCategory pCategory) => pCategory is HomeCategory.SkinColor or HomeCategory.SkinColor_Boy;

    public static int CategoryLength(this HomeCategory pCategory) => HomeData.GetData(pCategory)?.Count ?? 0;

    public static int RandomIndex(this HomeCategory pCategory) => Chance.Next(pCategory.CategoryLength());

    /// <summary>Which of the five tones a pick of a skin shows.</summary>
    public static int SkinTone(int index) => index < 9 ? index / 3 : index - 6;

    /// <summary>Tints every part of a skin.</summary>
    public static void SetRenderColor(this HomeCategory pCatergory, SkinnedRenderer? pRenderer, int pTargetIndex)
    {
        if (pRenderer is null) Log.Error("skinned renderer is missing");
        else if (pCatergory.SkinColor(pTargetIndex) is { } color) pRenderer.Color = color;
    }

    /// <summary>As it looks on a person; none for what is no skin.</summary>
    public static Color? SkinColor(this HomeCategory category, int index) =>
        category.GetItemList<Color>() is { } tones && index >= 0 && index < tones.Count
            ? Look(category == HomeCategory.SkinColor ? FirstGirl : FirstBoy, tones[0], tones[index])
            : null;

    /// <summary>The tones lie close together; spread a little, they look like skin. None is greener than the first: fair skin would be lemon-yellow.</summary>
    private static Color Look(Color first, Color from, Color tone)
    {
        var light = MathF.Sqrt((tone.R + tone.G + tone.B) / (from.R + from.G + from.B));
        return new Color(See(first.R, tone.R, from.R), See(first.G, tone.G, from.G), See(first.B, tone.B, from.B));

        float See(float seen, float part, float before) => seen * light * MathF.Pow(MathF.Min(part / before, 1), 1.5f);
    }

    /// <summary>One shape fully, all others not at all. Every category drives the same ones: of several picks for one face the last counts.</summary>
    public static void SetBlendShape(this HomeCategory pCatergory, SkinnedRenderer? pRenderer, int pTargetIndex) =>
        pCatergory.SetBlendShapeWithStartIndex(pRenderer, pTargetIndex, pCatergory.ItemStartIndex());

    /// <param name="pCatergory">Any.</param>
    /// <param name="pRenderer">Of a face, or of what lies on it.</param>
    /// <param name="pTargetIndex">The shape's place, counted from the start.</param>
    /// <param name="pStartIndex">The first shape's place on the renderer.</param>
    public static void SetBlendShapeWithStartIndex(this HomeCategory pCatergory, SkinnedRenderer? pRenderer, int pTargetIndex, int pStartIndex)
    {
        if (pRenderer is null) Log.Error("skinned renderer is missing");
        else
            for (var i = 0; i < pCatergory.ItemCount(); i++) pRenderer.SetShape(pStartIndex + i, i == pTargetIndex ? 100 : 0);
    }

    /// <summary>The same for all.</summary>
    public static int ItemStartIndex(this HomeCategory pCatergory) => 0;

    /// <inheritdoc cref="ItemStartIndex"/>
    public static int ItemCount(this HomeCategory pCatergory) => Shapes;
}
