using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A tab of the make-up panel.</summary>
public sealed class MakeupCategoryButton : BeautyCategoryButton<MakeupCategoryButton>
{
    public const string DefaultMakeupCategoryPath = "templates/Makeup_Category";

    public GameMakeupCategoryData CategoryData { get; private set; } = null!;

    protected override string IconPath => CategoryData.IconNormalPath;

    public static MakeupCategoryButton Create(GameMakeupCategoryData data, SceneObject parent)
    {
        var button = LumoLoad.Instantiate<MakeupCategoryButton>(DefaultMakeupCategoryPath, parent)!;
        button.InitInfo(data);
        return button;
    }

    public void InitInfo(GameMakeupCategoryData data)
    {
        (CategoryData, Object.Name) = (data, data.Category.ToString());
        ChangeStatus();
    }
}
