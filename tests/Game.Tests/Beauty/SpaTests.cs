using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class SpaTests : KilledGame
{
    /// <summary>On the faces, when the last tool had nothing left to do and was still in the hand.</summary>
    private List<SpaCategory> _stored = [];

    /// <summary>As if the player had come from the office for a task with one wish.</summary>
    /// <param name="couple">Which of the stored ones.</param>
    private TaskItem Enter(TaskType type, SpaCategory wish, int couple = 0)
    {
        var jobs = The<TaskRecordModel>();
        var job = jobs.CurSelectTask = jobs.CurTaskSystems[couple];
        var task = new TaskItem(type, new TaskTargetItem { TargetItem = wish.GetTypeName(), IconName = wish.GetTaskSpriteName() });
        job.TaskItemsList.Clear();
        job.TaskItemsList.Add(task);
        jobs.CurStartTaskItem = task;
        LumoMainController.EnterScene(LumoSceneID.Spa);
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Spa" && LumoMainController.Instance.TouchEnable));
        Assert.True(Player.Until(static () => SpaData.Instance.HaveSelectRole && LumoMainController.Instance.TouchEnable, 5));
        Player.Seconds(1.5);
        return task;
    }

    private static LumoUINormalButton? Find(Func<LumoUINormalButton, bool> test) => SceneObject.FindAll<LumoUINormalButton>().Find(b => test(b));

    private static LumoUINormalButton? Next => Find(static b => b.UseButtonID && b.ButtonID == LumoUIButtonID.Common_Complete);

    /// <summary>Takes everything where it wants to go until a step is done.</summary>
    private void Do(SpaCategory step)
    {
        for (var tries = 0; !SpaData.CharacterControl.finishList.Contains(step); tries++)
        {
            Assert.True(tries < 20, $"{step} is never done");
            var things = SceneObject.FindAll<IDragGoal>().FindAll(static t => t.Goal is not null);
            things.RemoveAll(t => step != SpaCategory.Pimple && t is SpaDragButton tool && tool.m_category != step);
            if (things.Count > 0) Bring(things.Find(static t => t is GameSpaNozzleItemView) ?? things[0]);
            // What was taken somewhere may still fly, and the next tools come.
            Player.Seconds(1.2);
        }
    }

    private void Bring(IDragGoal thing)
    {
        if (thing.WorksInHand) Player.Drag(thing.Grip, () => thing.Goal is { } goal ? goal : Look(), 15, 40);
        else
        {
            Player.Drag(thing.Grip, thing.Goal!.Value, 15);
            Look();
        }
    }

    /// <summary>What would be left if the game ended now.</summary>
    private Vector2? Look()
    {
        _stored = The<IGameDB>().LoadState<TaskRecordData>()!.CurTaskSystems.Find(static j => j.CustomerKey == The<TaskRecordModel>().CurSelectTask!.CustomerKey)!.SpaDone;
        return null;
    }

    /// <summary>Strokes go on for minutes on a slow laptop.</summary>
    [Fact]
    public void Painting_and_rinsing_allocate_nothing()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Assert.Equal(0, LeastTakenBy(SceneObject.FindFirst<SpaCleanserButton>()!));
        Player.Seconds(1);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Assert.Equal(0, LeastTakenBy(SceneObject.FindFirst<GameSpaNozzleItemView>()!));
    }

    /// <summary>Moves a tool before the face; now and then a clip begins, so the calmest quarter of a second counts.</summary>
    private long LeastTakenBy(IDragGoal tool)
    {
        var (least, before, frame) = (long.MaxValue, 0L, 0);
        var middle = SpaData.CharacterControl.OnScreen(new Vector2(0.46f, 0.6f))!.Value;
        Player.Drag(tool.Grip, () =>
        {
            var now = GC.GetAllocatedBytesForCurrentThread();
            if (frame > 3) least = Math.Min(least, now - before);
            before = now;
            return middle + new Vector2(frame++ % 2 * 60, 0);
        }, 15, 30);
        return least;
    }

    [Fact]
    public void Foam_grows_under_the_finger_and_slides_off_with_the_water_and_closed_eyes_show_no_white()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var bride = SpaData.CharacterControl;
        var eyes = bride.Character.Object.Get<Eyelids>()!;
        Assert.Equal(Vector2.Zero, eyes.Shut);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Assert.InRange(bride.Lather.Count, 15, 100);
        Assert.True(bride.Duck.IsThere);
        var closed = false;
        var shower = SceneObject.FindFirst<GameSpaNozzleItemView>()!;
        Player.Drag(shower.Grip, () =>
        {
            closed |= eyes.Shut == Vector2.One && bride.Character.Body.GetRenderer(LumoRoleRendererID.EyeBall)!.Material!.TryGetVector("_Closed", out var dark) && dark.X == 1;
            return shower.Goal;
        }, 15, 40);
        Assert.True(closed);
        Player.Seconds(1.5);
        Assert.Equal((0, false), (bride.Lather.Count, bride.Duck.IsThere));
        Assert.True(Player.Until(() => eyes.Shut == Vector2.Zero, 3));
    }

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

    /// <summary>Its drops fly past that.</summary>
    [Fact]
    public void The_shower_also_washes_what_it_is_held_over()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var (data, bride) = (SpaData.Instance, SpaData.CharacterControl);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Player.Drag(SceneObject.FindFirst<GameSpaNozzleItemView>()!.Grip, () => data.NozzlePosition(true) is { Count: > 1 } left ? bride.OnScreen(left[0]) : null, 15, 40);
        Assert.Equal([SpaCategory.Cleanser], data.m_CharacterControl_girl.finishList);
    }

    [Fact]
    public void The_shelf_makes_way_for_the_shower_and_comes_back_though_nothing_was_washed()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        var (shelf, shower) = (SceneObject.FindFirst<SpaPlantControl>()!, SceneObject.FindFirst<GameSpaNozzleItemView>()!);
        var (corner, lowest) = (shower.Grip, 0f);
        Player.Drag(corner, () =>
        {
            lowest = Math.Min(lowest, shelf.Transform.LocalPosition.Y);
            return corner;
        }, 15, 15);
        Assert.Equal(shelf.m_HidePos.Y, lowest);
        Assert.Empty(SpaData.CharacterControl.finishList);
        Assert.True(Player.Until(() => shelf.Transform.LocalPosition == shelf.m_ShowPos, 2));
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

    [Theory]
    [InlineData(TaskType.Spa, SpaCategory.Cleanser)]
    [InlineData(TaskType.Spa_boy, SpaCategory.Cleanser_Boy)]
    public void Who_puts_the_foam_down_too_early_sees_rings_around_dirt_that_it_does_not_hide(TaskType type, SpaCategory wish)
    {
        Enter(type, wish);
        var (person, cream) = (SpaData.CharacterControl, SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Drag(cream.Grip, cream.Goal!.Value, 15);
        Player.Seconds(1);
        var rings = SceneObject.FindAll<SpaGuide>().SelectMany(static g => g.m_Icons).Where(static i => i.ActiveInHierarchy).ToList();
        Assert.NotEmpty(rings);
        Assert.All(rings, ring =>
        {
            var place = InterfaceSpace.ToScreen(ring.Transform.Position);
            var dirt = SpaData.Face.Stains.MinBy(stain => Vector2.Distance(place, person.OnScreen(stain)!.Value));
            Assert.InRange(Vector2.Distance(place, person.OnScreen(dirt)!.Value), 0, 4);
            Assert.False(person.Lather.Covers(dirt));
        });
    }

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

    /// <summary>What the swab wipes off lies above what the squeezer pops: it must not hide that.</summary>
    [Fact]
    public void Each_tool_changes_every_pimple_that_it_touches()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Pimple);
        Find(static b => b is SpaCategoryButton { Category: SpaCategory.Pimple })!.OnButtonClick();
        Player.Seconds(1.5);
        var texture = SpaData.CharacterControl.MainPaintKit.TargetMaterial!.Texture!;
        foreach (var tool in SceneObject.FindAll<SpaPimpleButton>())
        {
            var before = LumoTexture.PixelsOf(texture).ToArray();
            Bring(tool);
            // It flies home.
            Player.Seconds(1.2);
            Assert.All(SpaData.Face.PimplesSeen, point => Assert.InRange(Changed(point), 20, 256));

            int Changed(Vector2 point)
            {
                var (count, x, y) = (0, (int)(point.X * texture.Width) - 8, (int)(point.Y * texture.Height) - 8);
                for (var i = 0; i < 256; i++)
                {
                    var at = (y + i / 16) * texture.Width + x + i % 16;
                    var (old, now) = (Color.FromBytes(before[at]), Color.FromBytes(LumoTexture.PixelsOf(texture)[at]));
                    if (MathF.Abs(old.R - now.R) + MathF.Abs(old.G - now.G) + MathF.Abs(old.B - now.B) > 0.25f) count++;
                }
                return count;
            }
        }
    }

    [Fact]
    public void Every_step_of_both_is_done_by_taking_tools_where_they_want_to_go()
    {
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        var task = Enter(TaskType.Spa, SpaCategory.Steam);
        foreach (var step in SpaData.girl_Category)
        {
            Assert.Equal(SpaData.Instance.m_CharacterControl_girl.finishList.Contains(SpaCategory.Steam), task.TaskTargetItems[0].Complete);
            Do(step);
            Assert.Contains(step, _stored);
        }
        Assert.True(task.TaskTargetItems[0].Complete);
        Player.Seconds(1.3);
        // Whoever can't read sees whose turn it is.
        var groom = (SwitchRoleButton)Find(static b => b.ButtonKey == "role groom")!;
        Assert.True(groom._iconSceneObject.Transform.LocalScale.X > 1.05f);
        groom.OnButtonClick();
        Player.Seconds(3);
        foreach (var step in SpaData.boy_Category)
        {
            Do(step);
            Assert.Contains(step, _stored);
        }
        Player.Seconds(0.5);
        Assert.True(SpaData.AllComplete());
        Next!.OnButtonClick();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.True(task.TaskCompleteState);
        Assert.Null(errors.First);
    }

    [Fact]
    public void A_steamer_that_is_let_go_too_early_has_done_nothing()
    {
        var task = Enter(TaskType.Spa, SpaCategory.Steam);
        Find(static b => b.ButtonKey == "step Mix")!.OnButtonClick();
        Player.Seconds(1.5);
        var steamer = SceneObject.FindFirst<SpaSteamButton>()!;
        for (var tries = 0; tries < 2; tries++)
        {
            Player.Drag(steamer.Grip, () => steamer.Goal, 15, 8);
            Player.Seconds(1);
            Assert.False(task.TaskTargetItems[0].Complete);
        }
        Player.Drag(steamer.Grip, () => steamer.Goal, 15, 20);
        Assert.True(task.TaskTargetItems[0].Complete);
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

    [Fact]
    public void Slices_of_cucumber_take_the_nearer_free_eye()
    {
        var data = SpaData.Instance;
        Assert.False(data.InCucumberState());
        data.InitMaskData();
        Assert.Equal(new Vector3(89, 88, 0), data.GetCucumberNearPos(new Vector3(80, 90, 0)));
        Assert.True(data.InCucumberState());
        Assert.Equal(new Vector3(-89, 88, 0), data.GetCucumberNearPos(new Vector3(80, 90, 0)));
        Assert.True(data.InCucumberFinished());
        Assert.Equal(Vector3.Zero, data.GetCucumberPos());
    }
}
