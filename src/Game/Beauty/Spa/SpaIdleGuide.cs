using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// Shows who hesitates in the spa the next step: whom to choose, which tool to take where, and the button that leads on. What was begun
/// comes first, then what the couple has wished for.
/// </summary>
public sealed class SpaIdleGuide : IdleGuide
{
    /// <summary>Leads on once it is there.</summary>
    [Setting] public SceneObject nextButton = null!;

    /// <summary>Above the beds: the bride's and the groom's.</summary>
    [Setting] public SceneObject[] tags = [];

    /// <summary>Shows the first tool on the first visits.</summary>
    [Setting] public DragGuideControl firstHand = null!;

    [Inject] public GameTaskManager TaskManager { get; set; } = null!;

    private static SpaData Data => SpaData.Instance;

    protected override bool IsBusy => firstHand.ShowingGuide;

    protected override IDragGoal? Thing
    {
        get
        {
            if (!Data.HaveSelectRole) return null;
            var things = SceneObject.FindAll<IDragGoal>().FindAll(static t => t.Goal is not null);
            if (things.Find(static t => t is GameSpaNozzleItemView or SpaPasteButton { m_Status: SpaPasteButton.Status.Remove } or SpaNosestripButton { InUsing: true }) is { } begun)
                return begun;
            if (nextButton.ActiveSelf || FindStep(Data.CurRoleIsGirl) is not { } step || !IsOnShelf(step)) return null;
            return things.Find(t => t is SpaDragButton tool && tool.m_category == step)
                ?? things.Find(t => step == SpaCategory.Pimple ? t is SpaPimpleButton : step == SpaCategory.Mask && t is SpaPasteButton);
        }
    }

    protected override SceneObject? Target
    {
        get
        {
            if (nextButton.ActiveSelf) return nextButton;
            var isGirl = Data.HaveSelectRole ? Data.CurRoleIsGirl : FindStep(true) is not null;
            if (!Data.HaveSelectRole) return tags[isGirl ? 0 : 1];
            if (FindStep(isGirl) is not { } step) return SceneObject.FindAll<SwitchRoleButton>().Find(b => b._targetIsGirl != isGirl)?.Object;
            // Without anything to take, its tools are on their way.
            return IsOnShelf(step) ? null : FindEntry(step)?.Object;
        }
    }

    protected override SceneObject LayerOf(SceneObject target) => Object;

    /// <summary>What this person has wished for; without a wish of either, the next treatment they haven't had.</summary>
    private SpaCategory? FindStep(bool isGirl)
    {
        var steps = isGirl ? SpaData.girl_Category : SpaData.boy_Category;
        var finished = (isGirl ? Data.m_CharacterControl_girl : Data.m_CharacterControl_boy).finishList;
        var hasWish = HasWish(true) || HasWish(false);
        foreach (var step in steps)
            if (hasWish ? IsWished(isGirl, step) : !finished.Contains(step)) return step;
        return null;
    }

    private bool HasWish(bool isGirl) => TaskManager.GetCurSceneTaskItem(isGirl)?.TaskTargetItems.Exists(static t => !t.Complete) == true;

    private bool IsWished(bool isGirl, SpaCategory step) =>
        TaskManager.GetCurSceneTaskItem(isGirl)?.TaskTargetItems.Exists(t => !t.Complete && t.TargetItem == step.GetTypeName()) == true;

    private static bool IsOnShelf(SpaCategory step) => FindEntry(step) is { InSelected: true };

    /// <summary>The last one of the bar holds all that have no entry of their own.</summary>
    private static SpaCategoryButton? FindEntry(SpaCategory step)
    {
        var entries = SceneObject.FindAll<SpaCategoryButton>();
        return entries.Find(b => b.Category == step) ?? entries.Find(static b => b.Category is SpaCategory.Mix or SpaCategory.Mix_Boy);
    }
}
