using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A tab of the dressing panel.</summary>
public sealed class GameDressupCategoryButton : BeautyCategoryButton<GameDressupCategoryButton>
{
    public const string DefaultDressupCategoryPath = "button/dressupCategory";

    public GameDressupCategoryData DressupCategoryData { get; private set; } = null!;

    protected override string IconPath => DressupCategoryData.m_IconNormalPath!;

    public static GameDressupCategoryButton Create(GameDressupData data, string categoryId, SceneObject parent)
    {
        var button = LumoLoad.Instantiate<GameDressupCategoryButton>(DefaultDressupCategoryPath, parent)!;
        (button.DressupCategoryData, button.Object.Name) = (data.GetCategoryData(categoryId)!, categoryId);
        button.ChangeStatus();
        return button;
    }
}
