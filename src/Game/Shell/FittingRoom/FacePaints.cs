using Game.Jobs;
using Lumora.Content;

namespace Game.Shell;

/// <summary>What can be painted on a face in the fitting room: lipsticks, creams, and water that rinses them off.</summary>
internal sealed class FacePaints : ILumoMakeupData
{
    private const string Brush = "brush/brush";

    private static readonly LumoMakeupCategoryData[] Categories =
    [
        Of(LumoMakeupCategory.Lipstick, LumoMakeupPaintLayer.Head_Layer1),
        Of(LumoMakeupCategory.Grease, LumoMakeupPaintLayer.Head_Layer3),
        Of(LumoMakeupCategory.Painting, LumoMakeupPaintLayer.EyeLine),
    ];

    private static LumoMakeupCategoryData Of(LumoMakeupCategory category, LumoMakeupPaintLayer layer) => new()
    {
        Category = category,
        PaintLayer = layer,
        PaintData = new LumoMakeupCategoryPaintData_PaintTexture { paintBrushPath = Brush },
    };

    public IReadOnlyList<LumoMakeupCategoryData> GetCategoryList() => Categories;

    public LumoMakeupCategoryData? GetCategoryData(LumoMakeupCategory category) => Array.Find(Categories, c => c.Category == category);

    public IReadOnlyList<LumoMakeupItemData> GetItemList(LumoMakeupCategory category) => category switch
    {
        LumoMakeupCategory.Lipstick =>
            [.. Enumerable.Range(1, 9).Select(i => Item(category, i, $"Sprite/lipstick/lipstick_{i.Padded(3)}", $"texture/lipstick/lipstick_{i.Padded(3)}"))],
        LumoMakeupCategory.Grease => [Item(category, 1, "spa/cleanser", "Spa/canvas_foam"), Item(category, 2, "spa/mask", "Spa/canvas_mask")],
        LumoMakeupCategory.Painting => [Item(category, 1, "spa/shower", "Spa/spa_water_002")],
        _ => [],
    };

    private static LumoMakeupItemData Item(LumoMakeupCategory category, int index, string icon, string texture) =>
        new() { Category = category, m_Index = index, m_IconPaths = [icon], m_TexturePath = texture };

    public string GetMaterialProperty(LumoMakeupPaintLayer layer) => layer switch
    {
        LumoMakeupPaintLayer.Head_Layer1 => "_LayerTex1",
        LumoMakeupPaintLayer.Head_Layer3 => "_DetailTex1",
        LumoMakeupPaintLayer.EyeLine => "_DetailTex2",
        _ => "",
    };
}
