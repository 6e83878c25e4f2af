using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The hand that shows a child the way through the spa.</summary>
public sealed class SpaGuideTests : SpaRoom
{
    /// <summary>A child that follows the hand, and does nothing else, gets to the end of the wish and to a clean face, in that order.</summary>
    [Theory]
    [InlineData(TaskType.Spa, SpaCategory.Concealer)]
    [InlineData(TaskType.Spa, SpaCategory.Mask)]
    [InlineData(TaskType.Spa_boy, SpaCategory.Steam_Boy)]
    public void A_hand_leads_who_hesitates_through_the_whole_face_and_only_then_to_the_tick(TaskType type, SpaCategory wish)
    {
        var task = Enter(type, wish);
        SpaData.Instance.HaveGuide = true;
        SceneObject.FindFirst<SpaPlantControl>()!.HideGuide();
        var (guide, start) = (SceneObject.FindFirst<SpaIdleGuide>()!, Time.Now);
        for (var steps = 0; Next is null || guide.NextHint.Target != Next.Object; steps++)
        {
            Assert.True(steps < 40, "The hand leads nowhere");
            var (thing, target) = guide.NextHint;
            if (thing is not null) Bring(thing);
            else if (target is not null) Player.Tap(InterfaceSpace.ToScreen(target.Transform.Position));
            Player.Seconds(1.2);
        }
        Assert.True(task.TaskTargetItems[0].Complete);
        Assert.True(SpaData.CharacterControl.IsFinished);
        // A child needs twice as long, and no face may take more than a minute.
        Assert.InRange(Time.Now - start, 0, 30);
        Assert.All(SceneObject.FindAll<SpaCategoryButton>(), static b => Assert.True(b.isFinished));
    }

    [Fact]
    public void On_the_first_visit_the_hand_shows_the_wish_and_not_what_lies_on_the_shelf()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Steam_Boy);
        Assert.False(IsDragShown());
        var entry = Assert.Single(SceneObject.FindAll<SpaCategoryButton>(), static b => b.wishMark.ActiveSelf);
        Assert.Same(entry.Object, SceneObject.FindFirst<SpaIdleGuide>()!.NextHint.Target);
        Player.Tap(InterfaceSpace.ToScreen(entry.Transform.Position));
        Assert.True(Player.Until(IsDragShown, 3));
        Assert.Equal(SpaCategory.Steam_Boy, Assert.Single(SceneObject.FindAll<SpaDragButton>(), static t => t.wishMark.ActiveSelf).m_category);

        static bool IsDragShown() => SceneObject.FindAll<DragGuideControl>().Exists(static h => h.ShowingGuide);
    }

    [Fact]
    public void The_hand_comes_back_to_a_tool_that_was_let_go_too_early()
    {
        Enter(TaskType.Spa, SpaCategory.Perfume);
        The<GameRoleStateModel>().IsFtueFinished = true;
        var cream = SceneObject.FindFirst<SpaCleanserButton>()!;
        for (var tries = 0; tries < 2; tries++)
        {
            Player.Drag(cream.Grip, cream.Goal!.Value, 15);
            Assert.DoesNotContain(SceneObject.FindAll<DragGuideControl>(), static h => h.ShowingGuide);
            Assert.True(Player.Until(static () => SceneObject.FindAll<DragGuideControl>().Exists(static h => h.ShowingGuide), 7));
            Assert.Same(cream, SceneObject.FindFirst<SpaIdleGuide>()!.NextHint.Thing);
        }
    }

    /// <summary>It pops them at a touch; a child that sees a bar fill waits for one.</summary>
    [Fact]
    public void The_hand_comes_for_the_squeezer_too_and_holds_it_nowhere()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Pimple);
        SpaData.Instance.HaveGuide = true;
        Do(SpaCategory.Cleanser_Boy);
        DragGuideControl? hand = null;
        Assert.True(Player.Until(() => (hand = SceneObject.FindAll<DragGuideControl>().Find(static h => h.ShowingGuide)) is not null, 9));
        Assert.IsType<SpaPimpleButton>(SceneObject.FindFirst<SpaIdleGuide>()!.NextHint.Thing);
        Assert.False(Player.Until(() => hand!.meter.Object.ActiveInHierarchy, 3));
    }
}
