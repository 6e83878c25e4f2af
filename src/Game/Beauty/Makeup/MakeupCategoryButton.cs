/*
 * Turns the data of one category into a tab with its icon and lock. Create loads the template and
 * hands over to InitInfo, which sets the data and the object's name first, because the icon and
 * the lock state are both derived from them.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A tab of the make-up panel.</summary>
public sealed class MakeupCategoryButton : BeautyCategoryButton<MakeupCategoryButton>
{
    public const string DefaultMakeupCategoryPath = "templates/Makeup_Category";

    /// <summary>Shows what keeps the category shut; none where nothing does.</summary>
    [Setting] public GameButtonStateControl? m_StateControl;

    [Inject] public GroupItemStateModel GroupItemStateModel { get; set; } = null!;

    public GameMakeupCategoryData CategoryData { get; private set; } = null!;

    public LumoLockType LockType => m_StateControl?.StateData.lockType ?? LumoLockType.Non;

    protected override string IconPath => CategoryData.IconNormalPath;

    public override string ShownItem => CategoryData.ShownItem;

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
        InitStatusControl();
    }

    private void InitStatusControl()
    {
        // A control set in the template wins; otherwise a child is looked for, even a hidden one.
        // With neither, the tab has no lock display and LockType is Non.
        m_StateControl ??= GetInChildren<GameButtonStateControl>(includeInactive: true);
        m_StateControl?.InitState(GetButtonStateData(), GroupItemStateModel);
    }

    /// <summary>
    /// The object's name serves as the item's id, so it must still be the category's name, such as
    /// "Lipstick", when this is called.
    /// </summary>
    public LumoLockableItemData GetButtonStateData() =>
        new() { itemId = Object.Name, lockType = GameMakeupData.GetMakeupCategoryLockType(CategoryData.Category) };
}
