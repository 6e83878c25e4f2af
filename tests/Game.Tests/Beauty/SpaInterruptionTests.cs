using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Lumora.App;
using Zelvora.Contexts;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>What was begun in the spa, when something else comes in between.</summary>
public sealed class SpaInterruptionTests : SpaRoom
{
    [Theory]
    [InlineData(SpaCategory.Cleanser)]
    [InlineData(SpaCategory.Mask)]
    public void A_face_full_of_cream_is_full_again_after_the_game_was_killed(SpaCategory step)
    {
        Enter(TaskType.Spa, step);
        if (step == SpaCategory.Mask) Do(SpaCategory.Cleanser);
        Player.Seconds(2);
        Bring(SceneObject.FindAll<SpaCleanserButton>().Find(b => b.m_category == step)!);
        Player.Seconds(1);
        Kill();
        Enter(TaskType.Spa, step);
        Player.Seconds(1);
        Assert.Empty(SpaData.Instance.PaintPosList!);
        Do(step);
    }

    [Fact]
    public void Cream_waits_for_whoever_tries_something_else_or_treats_the_other_one_first()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var (data, bride) = (SpaData.Instance, SpaData.CharacterControl);
        var cream = SceneObject.FindFirst<SpaCleanserButton>()!;
        Player.Drag(cream.Grip, cream.Goal!.Value, 15);
        Player.Seconds(1);
        var (missing, foam) = (data.PaintPosList!.Count, bride.Lather.Count);
        Assert.InRange(missing, 1, 5);
        Find(static b => b is { UseButtonID: true, ButtonID: LumoUIButtonID.Common_Back })!.OnButtonClick();
        Player.Seconds(2);
        Assert.Equal(foam, bride.Lather.Count);
        Find(static b => b.ButtonKey == "leftside")!.OnButtonClick();
        Player.Seconds(3);
        Find(static b => b is SpaCategoryButton { Category: SpaCategory.Mix })!.OnButtonClick();
        Player.Seconds(1);
        Assert.Equal(0, bride.Lather.Count);
        Find(static b => b.ButtonKey == "role groom")!.OnButtonClick();
        Player.Seconds(3);
        Find(static b => b.ButtonKey == "role bride")!.OnButtonClick();
        Player.Seconds(3);
        Assert.Equal((missing, foam), (data.PaintPosList.Count, bride.Lather.Count));
        Do(SpaCategory.Cleanser);
        // What is done begins anew.
        Find(static b => b is SpaCategoryButton { Category: SpaCategory.Cleanser })!.OnButtonClick();
        Player.Seconds(1);
        Assert.Equal((6, 0), (data.PaintPosList.Count, bride.Lather.Count));
    }

    [Fact]
    public void Dirt_that_went_into_foam_is_back_when_nobody_has_washed_it_off()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var paint = SpaData.CharacterControl.MainPaintKit;
        Assert.True(IsDirty());
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Assert.False(IsDirty());
        Find(static b => b is SpaCategoryButton { Category: SpaCategory.Mix })!.OnButtonClick();
        Player.Seconds(1);
        Assert.True(IsDirty());

        bool IsDirty()
        {
            paint.SetCurrentCanvasLayer(SpaCategory.Cleanser.GetPaintLayer());
            return paint.CopyLayer().Any(static pixel => pixel >> 24 != 0);
        }
    }

    [Fact]
    public void Who_was_turned_away_looks_back_but_not_while_a_finger_holds_them()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var person = SpaData.CharacterControl;
        var cheek = person.OnScreen(new Vector2(0.46f, 0.5f))!.Value;
        Player.Drag(cheek, () => cheek + new Vector2(300, 0), 20, 9);
        Assert.False(LooksHere());
        Assert.True(Player.Until(LooksHere, 3));

        bool LooksHere() => MathF.Abs(person.Character.Transform.LocalRotation.W) > 0.9999f;
    }

    [Fact]
    public void Back_leads_to_both_beds_then_to_the_office_and_the_next_visit_goes_on()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Cleanser_Boy);
        Assert.False(SpaData.Instance.CurRoleIsGirl);
        Do(SpaCategory.Cleanser_Boy);
        Player.Back();
        Player.Seconds(2);
        Assert.False(SpaData.Instance.HaveSelectRole);
        Assert.DoesNotContain(SceneObject.FindAll<SwitchRoleButton>(), static b => EventSystem.ElementAt(InterfaceSpace.ToScreen(b.Transform.Position)) == b.Object);
        Player.Back();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
        Assert.False(The<TaskRecordModel>().CurSelectTask!.TaskItemsList[0].TaskCompleteState);
        Enter(TaskType.Spa, SpaCategory.Mask);
        Assert.Equal([SpaCategory.Cleanser_Boy], SpaData.Instance.m_CharacterControl_boy.finishList);
    }

    [Fact]
    public void What_is_done_on_a_face_stays_done_with_another_couple_in_between_and_when_the_program_is_killed()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Pimple);
        Do(SpaCategory.Cleanser_Boy);
        Bring(SceneObject.FindAll<SpaPimpleButton>().Find(static b => b.m_category == SpaCategory.Pimple)!);
        Enter(TaskType.Spa_boy, SpaCategory.Pimple, couple: 1);
        Assert.Empty(SpaData.CharacterControl.finishList);
        Kill();
        var task = Enter(TaskType.Spa_boy, SpaCategory.Pimple);
        Assert.Equal([SpaCategory.Cleanser_Boy], SpaData.CharacterControl.finishList);
        Assert.Equal(SpaCategory.Pimple, Assert.Single(SceneObject.FindAll<SpaCategoryButton>(), static b => b.wishMark.ActiveSelf).Category);
        // The squeezer has nothing left to do.
        var swab = Assert.Single(SceneObject.FindAll<SpaPimpleButton>(), static b => b.Goal is not null);
        Bring(swab);
        Assert.True(task.TaskTargetItems[0].Complete);
    }

    /// <summary>The lid was shut before the button was pressed.</summary>
    [Fact]
    public void A_wish_that_came_true_on_an_earlier_visit_need_not_come_true_again()
    {
        var wish = Enter(TaskType.Spa, SpaCategory.Cleanser).TaskTargetItems[0];
        Assert.Null(Next);
        The<UseItemSignal>().Dispatch(TaskType.Spa, wish.TargetItem);
        Assert.NotNull(Next);
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
        LumoMainController.EnterScene(LumoSceneID.Spa);
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Spa" && LumoMainController.Instance.TouchEnable));
        Assert.NotNull(Next);
    }

    [Fact]
    public void The_back_key_waits_while_the_shower_is_in_the_hand()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        var (shower, frame) = (SceneObject.FindFirst<GameSpaNozzleItemView>()!, 0);
        Player.Drag(shower.Grip, () =>
        {
            if (frame++ == 2) Player.Back();
            return shower.Goal;
        }, 15, 30);
        Assert.Equal([SpaCategory.Cleanser], SpaData.Instance.m_CharacterControl_girl.finishList);
        Player.Seconds(2);
        Player.Back();
        Assert.False(SpaData.Instance.HaveSelectRole);
    }

    /// <summary>Gestures don't tell that a finger goes up there.</summary>
    [Fact]
    public void What_is_let_go_below_a_popup_is_let_go()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        var (shower, shelf) = (SceneObject.FindFirst<GameSpaNozzleItemView>()!, SceneObject.FindFirst<SpaPlantControl>()!);
        DragBelowPopup(shower.Grip, new Vector2(-40, 0));
        Assert.False(shower.waterShowerhead.WaterParticle.IsEmitting);
        Assert.False(shower.Object.Get<AudioSource>()!.IsPlaying);
        Assert.Equal(shelf.m_ShowPos, shelf.Transform.LocalPosition);
        DragBelowPopup(SpaData.CharacterControl.OnScreen(new Vector2(0.46f, 0.5f))!.Value, new Vector2(100, 0));
        Assert.InRange(MathF.Abs(SpaData.CharacterControl.Character.Transform.LocalRotation.W), 0.9999f, 1.0001f);
    }

    private void DragBelowPopup(Vector2 from, Vector2 way)
    {
        var moves = 0;
        Player.Drag(from, () =>
        {
            if (moves++ == 2) LumoMainController.ShowPopup(SimpleAlertView.TemplatePath);
            return from + way * moves;
        }, 5, 4);
        The<IModalityManager>().CloseAllModals();
        Player.Seconds(3);
    }

    [Fact]
    public void Slices_stay_on_the_eyes_when_the_window_gets_another_size()
    {
        Enter(TaskType.Spa, SpaCategory.Mask);
        Find(static b => b.ButtonKey == "step Mask")!.OnButtonClick();
        Player.Seconds(1.5);
        var slices = SceneObject.FindAll<SpaPasteButton>();
        foreach (var slice in slices)
        {
            Bring(slice);
            Player.Seconds(1);
        }
        foreach (var size in (Vector2[])[new(1920, 1080), new(1024, 768)])
        {
            Player.Platform.ScreenSize = size;
            Player.Seconds(1);
            Assert.All(slices, static slice => Assert.InRange(
                new[] { true, false }.Min(isLeft => Vector2.Distance(slice.Grip, SpaData.CharacterControl.EyeOnScreen(isLeft)!.Value)), 0, 12));
        }
    }

    [Fact]
    public void A_slice_in_the_hand_goes_with_the_shelf_and_the_mask_begins_anew()
    {
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        Enter(TaskType.Spa, SpaCategory.Mask);
        Find(static b => b.ButtonKey == "step Mask")!.OnButtonClick();
        Player.Seconds(1.5);
        var (slice, frame) = (SceneObject.FindFirst<SpaPasteButton>()!, 0);
        Player.Drag(slice.Grip, () =>
        {
            if (frame++ == 1) Player.Back();
            return frame < 4 ? new Vector2(400 + frame * 50, 400) : null;
        }, 5, 5);
        Player.Seconds(2);
        Find(static b => b.ButtonKey == "leftside")!.OnButtonClick();
        Player.Seconds(3);
        Find(static b => b.ButtonKey == "step Mask")!.OnButtonClick();
        Player.Seconds(1.5);
        Do(SpaCategory.Mask);
        Assert.Null(errors.First);
    }

    /// <summary>The camera still flies, or the buttons slide in.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.6)]
    [InlineData(1.1)]
    public void A_treatment_that_is_tapped_before_the_other_one_is_near_opens_then(double seconds)
    {
        Enter(TaskType.Spa, SpaCategory.Mask);
        var last = Child.Middle(SceneObject.FindAll<SpaCategoryButton>()[^1].Object);
        Player.Tap(Child.Middle(Find(static b => b.ButtonKey == "role groom")!.Object));
        Player.Seconds(seconds);
        Player.Tap(last);
        Assert.True(Player.Until(static () => SceneObject.FindAll<SpaCategoryButton>() is [_, .., { InSelected: true }], 3));
    }

    [Fact]
    public void A_strip_on_its_way_into_the_tray_counts_for_whoever_wore_it()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Nosestrip);
        Find(static b => b.ButtonKey == "step Mix_Boy")!.OnButtonClick();
        Player.Seconds(1.5);
        var strip = SceneObject.FindFirst<SpaNosestripButton>()!;
        // Let go far away, it flies onto the nose of a head that had turned after it.
        Player.Drag(strip.Grip, new Vector2(150, 500), 40);
        Assert.False(SpaData.Instance.canDrag);
        Player.Until(() => strip.Goal is not null);
        var nose = SpaData.CharacterControl.OnScreen(SpaData.getPostion(233, 312, 512))!.Value;
        Assert.InRange(Vector2.Distance(nose, InterfaceSpace.ToScreen(strip.Transform.Position)), 0, 25);
        Bring(strip);
        Find(static b => b.ButtonKey == "role bride")!.OnButtonClick();
        Player.Seconds(3);
        Assert.Equal([SpaCategory.Nosestrip], SpaData.Instance.m_CharacterControl_boy.finishList);
        Assert.True(SpaData.Instance.canDrag);
    }
}
