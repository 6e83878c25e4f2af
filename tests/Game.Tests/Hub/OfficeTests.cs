/*
 * Plays meetings with the first couple of the day in a headless game and checks the cards, the
 * guiding hand, the camera and the way to the wedding. A test usually writes its own tasks into
 * the shared job first, and then opens the meeting, whose panel shows them as cards. Meet waits
 * until everything has settled; tests about the arrival itself send the signal on their own and
 * watch from the first frame. FinishTheVenue goes one step further and confirms a choice, for the
 * tests of what opens next.
 */
using System.Numerics;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A couple at the planner's table.</summary>
public sealed class OfficeTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();
    /// <summary>
    /// The very mission that the game uses, so tasks and flags set here are seen by the meeting.
    /// They have to be set before the meeting begins.
    /// </summary>
    private readonly TaskSystem _job;

    public OfficeTests()
    {
        The<GameRoleStateModel>().IsIntroFinished = The<GameRoleStateModel>().IsFtueFinished = true;
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        _job = The<ScheduleManager>().GetCurDayMission()[0];
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Starts the meeting by its signal instead of a touch on a couple. Six seconds cover the way
    /// of the camera and the arrival of the cards, so it doesn't suit tests that look at something
    /// in between.
    /// </summary>
    private void Meet()
    {
        The<MeetingSignal>().Dispatch(_job);
        _player.Seconds(6);
    }

    /// <summary>
    /// False as well when there is no overlay at all, not only when its hand is hidden.
    /// </summary>
    private static bool IsHandShown => SceneObject.FindFirst<FtueOverlay>() is { hand.ActiveInHierarchy: true };

    /// <summary>
    /// Searches the scene anew at each use, so a condition that waits on it sees cards come and go.
    /// </summary>
    private static IEnumerable<TaskType> Cards => SceneObject.FindAll<TaskElement>().Select(static e => e.Task.TaskType);

    [Fact]
    public void A_cake_that_was_left_open_comes_along_into_the_second_list()
    {
        // The finished venue gets no card. The open cake keeps its place before the two tasks of
        // the second list.
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }, new TaskItem(TaskType.Cake)];
        _job.TaskItemsChildList = [new TaskItem(TaskType.BeautyArtist), new TaskItem(TaskType.Spa)];
        _job.TaskComplete = true;
        Meet();
        Assert.Equal([TaskType.Cake, TaskType.BeautyArtist, TaskType.Spa], Cards);
    }

    [Fact]
    public void The_mark_of_more_tasks_waits_until_they_have_arrived()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }];
        _job.TaskItemsChildList = [new TaskItem(TaskType.Spa)];
        _job.TaskComplete = true;
        The<MeetingSignal>().Dispatch(_job);
        // Right after the signal the panel may still be hidden, so inactive objects are searched
        // too.
        var panel = SceneObject.FindFirst<MeetingPanelControl>(includeInactive: true)!;
        Assert.True(_player.Until(() => panel.secondListMark.ActiveInHierarchy, 10));
        Assert.Equal([TaskType.Spa], Cards);
        // The wait ends in the first frame that shows the mark. By then the row must already rest
        // at its place, give or take one unit.
        Assert.Equal(0, panel.elements.Rect!.AnchoredPosition.X, 1f);
    }

    [Fact]
    public void The_way_to_the_wedding_can_be_touched_while_more_tasks_arrive()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }];
        _job.TaskItemsChildList = [new TaskItem(TaskType.Spa)];
        _job.TaskComplete = true;
        The<MeetingSignal>().Dispatch(_job);
        var panel = SceneObject.FindFirst<MeetingPanelControl>(includeInactive: true)!;
        // A row this far to the left is still on its way, which is the moment in which the button
        // has to answer.
        Assert.True(_player.Until(() => panel.elements.Rect!.AnchoredPosition.X < -200, 10));
        _player.Tap(InterfaceSpace.ToScreen(panel.weddingButton.Transform.Position));
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Vowstep", 10));
    }

    [Fact]
    public void The_way_to_the_wedding_stays_where_it_is_when_more_tasks_come()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }];
        // Five cards make the row long, so it would reach the button if nothing kept them apart.
        _job.TaskItemsChildList = [.. new[] { TaskType.Spa, TaskType.DJs, TaskType.ThanksCard, TaskType.BestMan, TaskType.BeautyArtist }.Select(static t => new TaskItem(t))];
        _job.TaskComplete = true;
        The<MeetingSignal>().Dispatch(_job);
        var panel = SceneObject.FindFirst<MeetingPanelControl>(includeInactive: true)!;
        Assert.True(_player.Until(() => panel.Object.ActiveSelf, 5));
        var place = panel.weddingButton.Transform.Position.X;
        // Ends with the mark or with the first movement of the button, whichever comes first, so a
        // shift during the arrival can't go unnoticed.
        Assert.True(_player.Until(() => panel.secondListMark.ActiveInHierarchy || panel.weddingButton.Transform.Position.X != place, 10));
        Assert.Equal(place, panel.weddingButton.Transform.Position.X);
        // The point 73 units right of a card's middle may not pass the point 80 units left of the
        // button's middle. With a scale of 1 and the button at 1000, a card at 847 just fits and
        // one at 848 is too far.
        Assert.DoesNotContain(SceneObject.FindAll<TaskElement>(), e => e.Transform.Position.X + 73 * InterfaceSpace.Scale > place - 80 * InterfaceSpace.Scale);
    }

    /// <summary>Killed on the card's page: the cake and the people are on its photographs already.</summary>
    [Fact]
    public void A_danced_wedding_offers_only_the_way_back_into_it()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }, new TaskItem(TaskType.Cake)];
        _job.TaskItemsChildList = [new TaskItem(TaskType.Spa)];
        (_job.TaskComplete, _job.WeddingData.danced, The<TaskRecordModel>().ChildTaskItem) = (true, new WeddingDanceSaveData(), _job);
        Meet();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 6));
        // The hand has to hang on the wedding button itself, for no card is left to point at,
        // although the cake is open and a second list is waiting.
        Assert.NotNull(SceneObject.FindFirst<SimpleClickGuide>()!.GetInParents<WeddingTimeButton>());
        Assert.Empty(Cards);
        Assert.False(SceneObject.FindFirst<MeetingPanelControl>()!.secondListMark.ActiveSelf);
    }

    [Fact]
    public void The_way_to_the_wedding_opens_at_once_or_at_the_next_meeting()
    {
        Meet();
        var button = SceneObject.FindFirst<WeddingTimeButton>(includeInactive: true)!;
        _job.TaskComplete = true;
        // Runs one step, lets the button update itself and tells whether it can be pressed
        // afterwards.
        bool IsOpen(Action step)
        {
            step();
            button.UpdateTask();
            return button.handleClick;
        }
        foreach (var (show, isAtOnce) in new (Action, bool)[] { (button.ShowEffect, true), (button.SetComplete, false) })
        {
            // Set again in each round, since the last step of a round leaves the button open at
            // Init. With the flag set, Init keeps it closed; then ShowEffect opens it at once,
            // while SetComplete leaves that to the next Init.
            _job.JustCompleteTip = true;
            Assert.False(IsOpen(() => button.Init(_job)));
            Assert.Equal(isAtOnce, IsOpen(show));
            Assert.True(IsOpen(() => button.Init(_job)));
        }
    }

    /// <summary>Whoever hammers the key sees the planner again, and no couple inside her desk.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    [InlineData(20)]
    public void The_back_key_pressed_again_and_again_leads_to_a_tidy_desk(int framesBetween)
    {
        Meet();
        var people = SceneObject.FindFirst<OfficePeople>()!;
        // Three keys at distances of 2, 9 or 20 frames fall into different parts of the way back.
        for (var press = 0; press < 3; press++)
        {
            _player.Back();
            _player.Frames(framesBetween);
        }
        _player.Seconds(6);
        // How many of the fast keys counted depends on their timing, so up to three calm ones may
        // follow. The loop stops at Start, so that no key is pressed at the tidy desk.
        for (var more = 0; more < 3 && The<MapSceneData>().CurMeetingState != MeetingState.Start; more++)
        {
            _player.Back();
            _player.Seconds(6);
        }
        Assert.Equal(MeetingState.Start, The<MapSceneData>().CurMeetingState);
        // Both spots are checked, because the state alone doesn't tell who is really standing or
        // sitting there.
        Assert.True(people.designerSpot.GetInChildren<LumoRoleEntity>() is not null);
        Assert.Null(people.coupleSpot.GetInChildren<LumoRoleEntity>());
    }

    /// <summary>The hand comes a moment later; the child may be faster.</summary>
    [Fact]
    public void The_first_wedding_is_guided_however_soon_its_button_is_pressed()
    {
        // Takes back what the constructor set, so that the guiding is active in this meeting.
        The<GameRoleStateModel>().IsFtueFinished = false;
        (_job.TaskComplete, _job.TaskItemsList[0].TaskCompleteState) = (true, true);
        The<MeetingSignal>().Dispatch(_job);
        // Waits for the first moment in which the button can be reached, not for the hand. The
        // step must be Ftue_Wedding by then, because a quick player presses before the hand is
        // shown.
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingTimeButton>() is { Object.ActiveInHierarchy: true }
            && SceneObject.FindFirst<MeetingPanelControl>() is { shield.ActiveSelf: false }, 10));
        Assert.Equal(FtueStep.Ftue_Wedding, The<GameRoleStateModel>().FtueCurStep);
        Assert.True(_player.Until(static () => IsHandShown, 3));
    }

    /// <summary>It was on its way already, with a bubble that asks for what is being done.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_goes_on_before_the_hand_comes_is_not_followed_by_it(bool isWeddingNext)
    {
        The<GameRoleStateModel>().IsFtueFinished = false;
        (_job.TaskComplete, _job.TaskItemsList[0].TaskCompleteState) = (isWeddingNext, isWeddingNext);
        The<MeetingSignal>().Dispatch(_job);
        var panel = SceneObject.FindFirst<MeetingPanelControl>(includeInactive: true)!;
        // With the shield gone the panel accepts touches, and the hand has not been waited for.
        Assert.True(_player.Until(() => panel is { Object.ActiveInHierarchy: true, shield.ActiveSelf: false }, 10));
        // Either the wedding button or the first card, whichever is the right way on for this
        // case.
        LumoUINormalButton way = isWeddingNext ? panel.weddingButton : panel.GetInChildren<TaskElement>()!;
        way.OnButtonClick();
        // Ends when the hand appears or Map is left. As the next line rules out the hand, the test
        // passes only if the press has led out of Map within ten seconds.
        Assert.True(_player.Until(static () => IsHandShown || SceneHost.Active!.Name != "Map", 10));
        Assert.False(IsHandShown);
    }

    /// <summary>The lowest petal, the outermost ones, and the number.</summary>
    [Theory]
    [InlineData(0, -118)]
    [InlineData(-118, 0)]
    [InlineData(118, 0)]
    [InlineData(68, 66)]
    public void The_whole_flower_opens_the_list_of_couples(float x, float y)
    {
        // It has to grow first.
        _player.Seconds(2);
        var flower = SceneObject.FindFirst<NormalUIControl>()!.taskButton.Transform;
        // The offsets are measured from the middle of the flower in its own units. They go through
        // world space to the screen, so they meet the same petals at any size of the window.
        _player.Tap(InterfaceSpace.ToScreen(flower.ToWorld(new Vector3(x, y, 0))));
        Assert.True(_player.Until(static () => SceneObject.FindFirst<TaskPanelControl>() is { IsShow: true }, 3));
    }

    /// <summary>It hung on the first one, and the second hid it.</summary>
    [Fact]
    public void The_hand_lies_above_all_letters()
    {
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "TaskTip")!.OnButtonClick();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 9));
        var hand = SceneObject.FindFirst<SimpleClickGuide>()!;
        // The hand may not belong to a letter, and must be the last child of its parent, because
        // later siblings are drawn above earlier ones. Among five children its index has to be 4.
        Assert.Equal((null, hand.Object.Parent!.ChildCount - 1), (hand.GetInParents<TaskSystemItemControl>(), hand.Transform.SiblingIndex));
    }

    [Fact]
    public void The_camera_goes_round_the_desk_to_the_couple_and_back()
    {
        var (eye, designer) = (Camera.Main!.Transform, SceneObject.Find("designer")!.Child(0));
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "TaskTip")!.OnButtonClick();
        _player.Seconds(3);
        // Taken only after three seconds, when the camera has come to rest at the couples. The way
        // back has to end at this point.
        var before = eye.Position;
        The<MeetingSignal>().Dispatch(_job);
        _player.Seconds(1.2);
        // After 1.2 seconds the camera is beside the desk: the designer is still visible, and
        // touch is blocked until the way is done.
        Assert.True(eye.Position.X > 3 && designer.ActiveSelf && !LumoMainController.Instance.TouchEnable);
        _player.Seconds(3);
        // Now 4.2 seconds after the signal, the camera is on the far side, the designer is hidden
        // and touch is back.
        Assert.True(eye.Position.Z < -3 && !designer.ActiveSelf && LumoMainController.Instance.TouchEnable);
        SceneObject.FindFirst<MeetingPanelControl>()!.ClosePanel();
        _player.Seconds(4);
        Assert.True(Vector3.Distance(before, eye.Position) < 0.01f && designer.ActiveSelf);
    }

    [Fact]
    public void On_the_way_round_the_desk_the_designer_and_her_whole_chair_vanish_together()
    {
        var (eye, designer) = (Camera.Main!, SceneObject.Find("designer")!.Child(0));
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "TaskTip")!.OnButtonClick();
        _player.Seconds(3);
        The<MeetingSignal>().Dispatch(_job);
        Follow(4);
        // The camera may have a projection of its own on the way only. At rest, on either side, it
        // has to be gone.
        Assert.True(!designer.ActiveSelf && eye.OwnProjection is null);
        SceneObject.FindFirst<MeetingPanelControl>()!.ClosePanel();
        Follow(4);
        Assert.True(designer.ActiveSelf && eye.OwnProjection is null);

        // Looks at each single frame, 240 of them in four seconds, because a chair without its
        // designer for one frame would be seen as a flicker. Two heights on the left and right
        // stand for the whole chair: all four points have to be drawn exactly while she is active.
        void Follow(int seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                _player.Frames(1);
                foreach (var x in (ReadOnlySpan<float>)[-0.35f, 0.35f])
                    Assert.True(IsDrawn(new(x, 0.65f, -0.6f)) == designer.ActiveSelf && IsDrawn(new(x, 1.1f, -1.1f)) == designer.ActiveSelf, $"Frame {frame}");
            }
        }

        // Tells whether a point lies beyond the near plane, which is where z is greater than -w in
        // clip space. With w at 2, a z of -1 is drawn and one of -3 is cut away. The edges of the
        // picture are not asked about, so a point beside the screen still counts as drawn.
        bool IsDrawn(Vector3 place)
        {
            var clip = System.Numerics.Vector4.Transform(new System.Numerics.Vector4(place, 1), eye.View * eye.Projection);
            return clip.Z > -clip.W;
        }
    }

    /// <summary>Touches somebody's head; true when they answer within four frames.</summary>
    internal static bool Answers(HeadlessHost player, LumoRoleEntity person, string clip)
    {
        // The head moves with the animation, so its place on the screen is worked out just before
        // the tap.
        var head = Camera.Main!.WorldToScreen(person.Object.FindBelow("Head")!.Transform.Position);
        player.Tap(new(head.X, head.Y));
        // Somebody without a current animation has no name to compare, which counts as no answer.
        return person.Animation.CurrAnimData?.AnimName == clip;
    }

    [Fact]
    public void Who_is_touched_says_hello_and_who_is_given_something_likes_it()
    {
        _player.Seconds(1);
        var people = SceneObject.FindFirst<OfficePeople>()!;
        Assert.True(Answers(_player, people.designerSpot.GetInChildren<LumoRoleEntity>()!, "hello"));
        _job.TaskItemsList = [new TaskItem(TaskType.Venue)];
        Meet();
        var (girl, boy) = (The<GameCoupleControl>().Girl!, The<GameCoupleControl>().Boy!);
        Assert.True(Answers(_player, girl, "delight"));
        SceneObject.FindFirst<TaskElement>()!.OnButtonClick();
        _player.Seconds(3);
        // Both are remembered as a pair, so it is enough if one of the two reacts to the choice.
        var before = (girl.Animation.CurrAnimData, boy.Animation.CurrAnimData);
        SceneObject.FindFirst<WeddingSelectItemButton>()!.OnButtonClick();
        _player.Frames(2);
        Assert.NotEqual(before, (girl.Animation.CurrAnimData, boy.Animation.CurrAnimData));
        // While the venue is being chosen she looks at something; once the choice is confirmed and
        // the view has closed, her gaze must be released.
        Assert.NotNull(girl.Get<Gaze>()!.Target);
        SceneObject.FindFirst<WeddingSelectVenueView>()!.m_ButtonOK.OnButtonClick();
        _player.Seconds(4);
        Assert.Null(girl.Get<Gaze>()!.Target);
    }

    [Fact]
    public void The_screen_stays_on_for_the_story_alone()
    {
        LumoMainController.EnterScene(LumoSceneID.Intro);
        Assert.True(_player.Until(() => SceneHost.Active!.Name == "Intro" && LumoMainController.Instance.TouchEnable, 20));
        Assert.True(_player.Platform.IsAwake);
        LumoMainController.EnterScene(LumoSceneID.Map);
        // The scene's name and the sleeping screen are awaited together, since they need not
        // change in the same frame.
        Assert.True(_player.Until(() => SceneHost.Active!.Name == "Map" && !_player.Platform.IsAwake, 20));
    }

    [Fact]
    public void A_tilted_device_sways_what_may_sway_but_never_far()
    {
        // A bare object is enough to watch the angle without the rest of the office.
        var room = new SceneObject("Room").Add<GyroscopeControl>();
        _player.Seconds(0.5);
        Assert.Equal(default, room.Transform.LocalEuler);
        _player.Platform.Attitude = new(0, -0.3f, 0, 1);
        _player.Seconds(0.1);
        // The turn is gradual: after a tenth of a second it is only part of the way, and it comes
        // to rest at 2.5 degrees.
        Assert.InRange(room.Transform.LocalEuler.X, 0.5f, 1.5f);
        _player.Seconds(2);
        Assert.Equal(2.5f, room.Transform.LocalEuler.X, 0.01f);
    }

    [Fact]
    public void A_preparation_that_is_closed_from_elsewhere_leads_back_to_the_meeting()
    {
        var state = The<MapSceneData>();
        // At the desk no preparation is open, so the signal must not start a meeting out of
        // nothing.
        The<ScreenTaskCloseSignal>().Dispatch(TaskType.Cake);
        Assert.Equal(MeetingState.Start, state.CurMeetingState);
        _job.TaskItemsList = [new TaskItem(TaskType.Venue)];
        Meet();
        // No preparation listens for this type, so nothing of its own would close it.
        state.CurMeetingState = MeetingState.Screen;
        The<ScreenTaskCloseSignal>().Dispatch(TaskType.Venue);
        Assert.Equal(MeetingState.Meeting, state.CurMeetingState);
    }

    /// <summary>The last task that counts is done, but a cake is still to be made: it comes before the second list.</summary>
    [Fact]
    public void After_ok_an_open_cake_comes_before_more_tasks()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue), new TaskItem(TaskType.Cake)];
        _job.TaskItemsChildList = [new TaskItem(TaskType.DJs)];
        FinishTheVenue();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingSelectCakeView>() is not null && LumoMainController.Instance.TouchEnable, 6));
        // The second list may not have begun while the cake is on the screen.
        Assert.Null(The<TaskRecordModel>().ChildTaskItem);
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonID == LumoUIButtonID.Wedding_Popup_Close)!.OnButtonClick();
        // The cake was closed without being finished, so it stays as a card and stands before the
        // band of the second list.
        Assert.True(_player.Until(() => Cards.SequenceEqual([TaskType.Cake, TaskType.DJs]), 6));
    }

    /// <summary>Whether the cards still slide in, or the finished one is being celebrated.</summary>
    [Theory]
    [InlineData(0.15)]
    [InlineData(0.9)]
    public void What_is_tapped_opens_instead_of_the_next_task(double seconds)
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue), new TaskItem(TaskType.DJs), new TaskItem(TaskType.ThanksCard)];
        FinishTheVenue();
        // The cards have just come back. From here 0.15 seconds falls into their sliding in, and
        // 0.9 into the celebration of the finished one.
        Assert.True(_player.Until(static () => Cards.Any(), 3));
        _player.Seconds(seconds);
        // Where it will have come to rest.
        var panel = SceneObject.FindFirst<MeetingPanelControl>()!.bottomPanel.Rect!;
        // Takes the panel's remaining offset out of the card's position. With the panel at -100
        // and a scale of 0.5, the card will rest 50 higher than it is now. The third card is
        // chosen because the second would open by itself, which would prove nothing.
        var card = SceneObject.FindAll<TaskElement>()[2].Transform.Position - new Vector3(0, panel.AnchoredPosition.Y * InterfaceSpace.Scale, 0);
        _player.Tap(InterfaceSpace.ToScreen(card));
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingSelectCardView>() is not null, 3));
        // Leaves the next task enough time to push itself forward after all.
        _player.Seconds(2);
        Assert.Null(SceneObject.FindFirst<WeddingSelectDJView>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_touch_anywhere_or_the_way_to_it_keeps_the_next_task_from_opening(bool isTouch)
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue), new TaskItem(TaskType.DJs)];
        FinishTheVenue();
        // The tick appears after the choice and before the next task opens, so there is still
        // something to stop.
        Assert.True(_player.Until(static () => SceneObject.FindAll<TaskElement>().Exists(static e => e.check.ActiveInHierarchy), 3));
        if (isTouch) _player.Tap(new Vector2(683, 300));
        else _player.Platform.Next.Pointer += new Vector2(60, 60);
        _player.Seconds(3);
        // Both cards are still there after three seconds, and GoesOn tells that the panel has
        // given up going on by itself.
        Assert.Equal([TaskType.Venue, TaskType.DJs], Cards);
        Assert.False(SceneObject.FindFirst<MeetingPanelControl>()!.GoesOn);
    }

    /// <summary>
    /// Needs an unfinished venue as the first task, because it presses the first card and then
    /// looks for the venue's view. It picks the first item, which has to come before OK, and
    /// returns without waiting, so the caller can watch what happens from the very next frame.
    /// </summary>
    private void FinishTheVenue()
    {
        Meet();
        SceneObject.FindAll<TaskElement>()[0].OnButtonClick();
        _player.Seconds(2);
        SceneObject.FindFirst<WeddingSelectItemButton>()!.OnButtonClick();
        SceneObject.FindFirst<WeddingSelectVenueView>()!.m_ButtonOK.OnButtonClick();
    }

    [Fact]
    public void After_ok_the_card_gets_its_tick_before_the_next_task_opens()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue), new TaskItem(TaskType.DJs)];
        FinishTheVenue();
        Assert.True(_player.Until(static () => SceneObject.FindAll<TaskElement>().Exists(static e => e.check.ActiveInHierarchy), 3));
        // At the moment of the tick the venue's view has to be gone already, or it would cover the
        // card.
        Assert.Null(SceneObject.FindFirst<WeddingSelectVenueView>());
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingSelectDJView>() is not null, 3));
    }

    [Fact]
    public void Who_hesitates_is_shown_the_next_task()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }, new TaskItem(TaskType.DJs)];
        Meet();
        // Nobody touches anything after Meet, and that is what brings the hand.
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 6));
        var task = ShownTask()!;
        Assert.Equal(TaskType.DJs, task.Task.TaskType);
        // It hid the very picture that it meant.
        var hand = SceneObject.FindFirst<GuidingHand>()!.Transform;
        // The picture of the hand has to keep more than 110 units away from the icon, though the
        // guide itself is placed at the card.
        Assert.True(Vector3.Distance(hand.Position, task.icon.Transform.Position) > 110 * InterfaceSpace.Scale);
    }

    [Fact]
    public void The_hand_goes_through_more_tasks_once_before_the_wedding()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }];
        _job.TaskItemsChildList = [new TaskItem(TaskType.DJs), new TaskItem(TaskType.ThanksCard)];
        _job.TaskComplete = true;
        Meet();
        var shown = new List<TaskType?>();
        // Waits for the hand to come and to go again in each round, so that one appearance isn't
        // counted twice.
        for (var time = 0; time < 3; time++)
        {
            Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 9));
            shown.Add(ShownTask()?.Task.TaskType);
            Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is null, 4));
        }
        // The last entry is null because the third time the hand points at no card.
        Assert.Equal([TaskType.DJs, TaskType.ThanksCard, null], shown);
    }

    [Fact]
    public void A_tap_on_the_mark_of_more_tasks_shows_the_first_of_them()
    {
        _job.TaskItemsList = [new TaskItem(TaskType.Venue) { TaskCompleteState = true }];
        _job.TaskItemsChildList = [new TaskItem(TaskType.DJs), new TaskItem(TaskType.ThanksCard)];
        _job.TaskComplete = true;
        Meet();
        // The hand would come by itself later. It must not be there yet, or the tap would prove
        // nothing.
        Assert.Null(SceneObject.FindFirst<SimpleClickGuide>());
        _player.Tap(InterfaceSpace.ToScreen(SceneObject.FindFirst<MeetingPanelControl>()!.secondListMark.GetInChildren<Text>()!.Transform.Position));
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 1));
        Assert.Equal(TaskType.DJs, ShownTask()?.Task.TaskType);
    }

    /// <summary>
    /// Finds the card whose spot lies within one unit of the guide, and gives null if it points
    /// elsewhere. A guide has to be present when this is called.
    /// </summary>
    private static TaskElement? ShownTask()
    {
        var place = SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position;
        return SceneObject.FindAll<TaskElement>().Find(e => Vector3.Distance(e.spot.Transform.Position, place) < InterfaceSpace.Scale);
    }

    /// <summary>Both may wish for trousers. Who can't read tells the cards apart by their pictures.</summary>
    [Fact]
    public void Tasks_of_different_kinds_have_different_pictures()
    {
        // Both tasks get the same target and the same icon name, so only their kind can make the
        // pictures differ. A picture taken from the wish alone would leave one distinct sprite
        // instead of two.
        _job.TaskItemsList = [.. new[] { TaskType.BestMan, TaskType.GroomSaloon }.Select(static t => new TaskItem(t, new TaskTargetItem { TargetItem = "pants", IconName = "UI/du/du_boy_pants" }))];
        Meet();
        Assert.Equal(2, SceneObject.FindAll<TaskElement>().Select(static e => e.icon.Sprite).Distinct().Count());
    }

    [Fact]
    public void A_touched_wish_shakes()
    {
        Meet();
        _player.Seconds(1);
        var wish = SceneObject.FindFirst<MeetingPanelControl>()!.thinkLayout.GetInChildren<WantitemTip>()!.Transform;
        _player.Tap(InterfaceSpace.ToScreen(wish.Position));
        // The angle swings and may pass through zero, so it is watched over 0.3 seconds instead of
        // being read once.
        Assert.True(_player.Until(() => wish.LocalEuler.Z != 0, 0.3));
    }
}
