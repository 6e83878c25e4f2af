using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>
/// Shows who hesitates in the spa the next step: whom to choose, which tool to take where, and the button that leads on once the face is
/// done. What was begun comes first, then what is wished for, then what lies on the shelf.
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

    protected override bool SparesFace => true;

    protected override IDragGoal? Thing
    {
        get
        {
            if (!Data.HaveSelectRole) return null;
            var things = SceneObject.FindAll<IDragGoal>().FindAll(static t => t.Goal is not null);
            if (things.Find(static t => t is GameSpaNozzleItemView or SpaPasteButton { m_Status: SpaPasteButton.Status.Remove } or SpaNosestripButton { InUsing: true }) is { } begun)
                return begun;
            if (FindStep(Data.CurRoleIsGirl) is not { } step || !IsOnShelf(step)) return null;
            return things.Find(t => t is SpaDragButton tool && tool.m_category == step)
                ?? things.Find(t => step == SpaCategory.Pimple ? t is SpaPimpleButton : step == SpaCategory.Mask && t is SpaPasteButton);
        }
    }

    protected override SceneObject? Target
    {
        get
        {
            var isGirl = Data.HaveSelectRole ? Data.CurRoleIsGirl : FindStep(true) is not null;
            if (FindStep(isGirl) is { } step)
            {
                if (!Data.HaveSelectRole) return tags[isGirl ? 0 : 1];
                // Without anything to take, its tools are on their way.
                return IsOnShelf(step) ? null : FindEntry(step)?.Object;
            }
            if (Data.HaveSelectRole && FindStep(!isGirl) is not null) return SceneObject.FindAll<SwitchRoleButton>().Find(b => b._targetIsGirl != isGirl)?.Object;
            return nextButton.ActiveSelf ? nextButton : null;
        }
    }

    protected override SceneObject LayerOf(SceneObject target) => Object;

    protected override SceneObject? BadgeOf(SceneObject target) => target.Get<SpaCategoryButton>()?.wishMark;

    /// <summary>The next treatment of somebody whom the couple wants to see here; without a wish both are meant.</summary>
    private SpaCategory? FindStep(bool isGirl)
    {
        if (WishOf(isGirl) is null && WishOf(!isGirl) is not null) return null;
        var face = Data.Of(isGirl);
        return face.Steps.Where(s => !face.Character.finishList.Contains(s))
            .OrderBy(s => face.Character.IsStepWished(s) && !face.Character.HasCream ? 0 : 1).ThenBy(s => IsOnShelf(s) ? 0 : 1).ThenBy(s => face.Bar.Contains(s) ? 0 : 1)
            .Cast<SpaCategory?>().FirstOrDefault();
    }

    private TaskItem? WishOf(bool isGirl) => TaskManager.GetCurSceneTaskItem(isGirl) is { TaskTargetItems.Count: > 0 } task ? task : null;

    private static bool IsOnShelf(SpaCategory step) => FindEntry(step) is { InSelected: true };

    private static SpaCategoryButton? FindEntry(SpaCategory step) => SceneObject.FindAll<SpaCategoryButton>().Find(b => b.Category == SpaData.Face.EntryOf(step));
}
