/*
 * A category button that carries its category's data and shows whether that category is locked.
 * Create is the way to make one: it instantiates the template, hands over the data and only then
 * sets up what reads it. The shared base asks for icon and shown item through the overrides, which
 * answer from the same data.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A tab of the dressing panel.</summary>
public sealed class GameDressupCategoryButton : BeautyCategoryButton<GameDressupCategoryButton>
{
    public const string DefaultDressupCategoryPath = "button/dressupCategory";

    private GameButtonStateControl? _buttonState;

    [Inject] public GroupItemStateModel GroupItemStateModel { get; set; } = null!;

    /// <summary>
    /// Null until Create has assigned it, so nothing that runs during instantiation may read it,
    /// nor IconPath or ShownItem.
    /// </summary>
    public GameDressupCategoryData DressupCategoryData { get; private set; } = null!;

    protected override string IconPath => DressupCategoryData.m_IconNormalPath!;

    public override string ShownItem => DressupCategoryData.ShownItem;

    public static GameDressupCategoryButton Create(GameDressupData data, string categoryId, SceneObject parent)
    {
        // Comes before the two calls below, as the lock state is made from this data. The id has
        // to be one that the data knows.
        var button = LumoLoad.Instantiate<GameDressupCategoryButton>(DefaultDressupCategoryPath, parent)!;
        (button.DressupCategoryData, button.Object.Name) = (data.GetCategoryData(categoryId)!, categoryId);
        button.ChangeStatus();
        button.InitStateControl();
        return button;
    }

    /// <summary>Buttons without a lock are open to everybody, whatever the catalogue says.</summary>
    private void InitStateControl()
    {
        // Inactive children count too, so a lock that is hidden at this moment is still found.
        _buttonState = GetInChildren<GameButtonStateControl>(includeInactive: true);
        _buttonState?.InitState(new LumoLockableItemData { itemId = DressupCategoryData.CategoryID, lockType = DressupCategoryData.LockType }, GroupItemStateModel);
    }
}
