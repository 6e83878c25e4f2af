/*
 * Opens and closes the office's pop-ups at awkward moments and checks that the game always comes
 * back to a state that can be touched. Each test starts in Map with the first mission of the day
 * open, and many complete it to make the feast and the calendar come by themselves. Touches go
 * through real screen positions where the race between finger and pop-up matters, and straight to
 * the button where it doesn't. The host advances the frames, so a delay of two frames is the same
 * in each run.
 */
using System.Numerics;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Whatever opens in the office, and fingers that are faster than it.</summary>
public sealed class HastyPopupTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public HastyPopupTests()
    {
        The<GameRoleStateModel>().IsIntroFinished = The<GameRoleStateModel>().IsFtueFinished = true;
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        _player.Seconds(1);
    }

    public void Dispose() => _player.Dispose();

    /// <summary>With the back key, and with whatever else asks all pop-ups to close.</summary>
    [Theory]
    [InlineData("schedule")]
    [InlineData("Album")]
    [InlineData("Rank")]
    [InlineData("Profile")]
    [InlineData("Settings")]
    public void What_closes_in_the_moment_it_opens_is_gone_and_opens_again(string button)
    {
        // Zero closes the pop-up before a single frame has passed, the others at later points of
        // its opening. All ten rounds share one game, so whatever a round leaves behind disturbs
        // the next.
        foreach (var frames in new[] { 0, 1, 2, 10, 40 })
        {
            foreach (var close in new Action[] { _player.Back, The<LumoRemovePopupSignal>().Dispatch })
            {
                SceneObject.FindAll<LumoUINormalButton>().Find(b => b.ButtonKey == button)!.OnButtonClick();
                Assert.True(LumoMainController.isPopupShowing);
                _player.Frames(frames);
                close();
                _player.Seconds(3);
                // Where touch was blocked the key did nothing; the settings hear the key alone.
                if (LumoMainController.isPopupShowing) _player.Back();
                _player.Seconds(1);
                Assert.False(LumoMainController.isPopupShowing, $"after {frames} frames");
                Assert.True(LumoMainController.Instance.TouchEnable);
                Assert.Equal("Map", SceneHost.Active!.Name);
            }
        }
    }

    private static bool IsOpen<T>() where T : Component => SceneObject.FindFirst<T>() is not null;

    /// <summary>
    /// The key must belong to a button that exists in the scene, since callers use the result
    /// without a check for null.
    /// </summary>
    private static LumoUINormalButton Button(string key) => SceneObject.FindAll<LumoUINormalButton>().Find(b => b.ButtonKey == key)!;

    /// <summary>The finger was on its way when something opened by itself, or had just touched something else.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_reaches_for_the_album_gets_it_before_the_feast_of_a_new_day(bool isOpening)
    {
        // Measured before anything opens: the finger aims at where the album was seen.
        var album = Child.Middle(Button("Album").Object);
        // The touch elsewhere delays the feast, so after 0.2 seconds it is open only in the case
        // without this tap.
        if (!isOpening) _player.Tap(new Vector2(683, 560));
        The<ScheduleManager>().CompleteCurMission();
        _player.Seconds(0.2);
        Assert.Equal(isOpening, IsOpen<LevelUpEffectPopup>());
        _player.Tap(album);
        _player.Frames(2);
        // Two frames after the tap the album has to be there alone, even where the feast had
        // already opened and must step back.
        Assert.True(IsOpen<AlbumPopupControl>() && !IsOpen<LevelUpEffectPopup>());
        _player.Seconds(3);
        _player.Back();
        // The feast is only put off. It follows once the album is closed, and the calendar comes
        // after it.
        Assert.True(_player.Until(IsOpen<LevelUpEffectPopup>, 3));
        Assert.True(_player.Until(IsOpen<SchedulePopup>, 6));
    }

    [Fact]
    public void Whoever_asks_for_the_couples_sees_them_before_the_calendar_and_only_once()
    {
        var couples = Child.Middle(Button("TaskTip").Object);
        The<ScheduleManager>().CompleteCurMission();
        Assert.True(_player.Until(IsOpen<SchedulePopup>, 6));
        // The calendar has only just appeared, so the tap meant for the couples still has to
        // count.
        _player.Seconds(0.1);
        _player.Tap(couples);
        _player.Seconds(2);
        // The state shows that the couples are in view, and the flag that the calendar has made
        // way for them.
        Assert.Equal((MeetingState.SelectTask, false), (The<MapSceneData>().CurMeetingState, LumoMainController.isPopupShowing));
        _player.Back();
        Assert.True(_player.Until(IsOpen<SchedulePopup>, 4));
        _player.Seconds(0.6);
        // It still has its news.
        Assert.False(LumoMainController.Instance.TouchEnable);
        Assert.True(_player.Until(static () => LumoMainController.Instance.TouchEnable, 5));
        // Closes whatever is still open, one after the other. Three seconds between the keys let a
        // waiting pop-up appear, so it is closed as well. Ending in Start shows that the couples
        // were not opened a second time.
        while (LumoMainController.isPopupShowing)
        {
            _player.Back();
            _player.Seconds(3);
        }
        Assert.Equal(MeetingState.Start, The<MapSceneData>().CurMeetingState);
    }

    [Fact]
    public void Whoever_touches_the_way_out_of_the_calendar_during_its_news_leaves_after_them()
    {
        The<ScheduleManager>().CompleteCurMission();
        Assert.True(_player.Until(IsOpen<SchedulePopup>, 6));
        _player.Seconds(1.5);
        Assert.False(LumoMainController.Instance.TouchEnable);
        // Touch is blocked here, yet the tap must not be lost: the calendar finishes its news and
        // then closes without another touch.
        _player.Tap(Child.Middle(SchedulePopup.Instane!.closeButton!));
        Assert.True(_player.Until(static () => !IsOpen<SchedulePopup>(), 5));
        Assert.Equal((ScheduleSate.None, false), (The<ScheduleManager>().ScheduleState, The<ScheduleManager>().ScheduleData.NeedNewCircle));
    }

    /// <summary>Buttons and back key in any order, many in a second, whatever moves meanwhile. In a calm moment all works as before.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_hammers_everything_breaks_nothing(int seed)
    {
        // A fixed seed repeats the same draws, so a failure can be played again with the same
        // number.
        var chance = new Random(seed);
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        var story = new Queue<string>();
        // Four different tasks give the random touches several preparations to wander into.
        The<ScheduleManager>().GetCurDayMission()[0].TaskItemsList = [new(TaskType.Venue), new(TaskType.DJs), new(TaskType.Cake), new(TaskType.ThanksCard)];
        for (var touch = 1; touch <= 300; touch++)
        {
            _player.Frames(chance.Next(12));
            // Collected anew for each touch, because the last one may have changed the scene or
            // removed buttons.
            var seen = SceneObject.FindAll<LumoUINormalButton>().FindAll(static b => b.Object.ActiveInHierarchy);
            // With no button in sight the back key is the only choice. Otherwise it is pressed in
            // about one of eight rounds.
            if (seen.Count == 0 || chance.Next(8) == 0) _player.Back();
            else
            {
                var button = seen[chance.Next(seen.Count)];
                story.Enqueue($"{SceneHost.Active!.Name}:{button.ButtonKey}{button.ButtonID}");
                // Keeps the last twelve touches, enough to tell from the message what led to the
                // failure.
                if (story.Count > 12) story.Dequeue();
                _player.Tap(Child.Middle(button.Object));
            }
            // There the key would end the game.
            if (SceneHost.Active!.Name == "CoverPage") LumoMainController.EnterScene(LumoSceneID.Map);
            // The checks below run only after touches 30, 60 and so on up to 300. Between them
            // nothing waits for calm.
            if (touch % 30 > 0) continue;
            // Touch may be blocked for a while by something that moves, but it has to come back
            // within 30 seconds.
            Assert.True(_player.Until(static () => LumoMainController.Instance.TouchEnable, 30), $"Touch is blocked after {string.Join(" ", story)}");
            Assert.True(errors.First is null, $"{errors.First}\nafter {string.Join(" ", story)}");
        }
    }

    [Fact]
    public void The_office_sounds_again_however_soon_the_bands_are_left()
    {
        var job = The<ScheduleManager>().GetCurDayMission()[0];
        job.WeddingData.index_DJ = 2;
        // The view is created directly and not through a meeting, so the selected job has to be
        // put into the record by hand.
        The<TaskRecordModel>().CurSelectTask = job;
        // Single fails unless exactly one looping sound plays. The same source is then checked
        // after each visit to the bands.
        var music = SceneObject.FindAll<AudioSource>().Single(static s => s.IsPlaying && s.Loops);
        foreach (var frames in new[] { 0, 1, 40 })
        {
            WeddingSelectDJView.Create(SceneObject.FindFirst<MapSceneManager>()!.popupParent);
            _player.Frames(frames);
            SceneObject.FindFirst<WeddingSelectDJView>()!.HandleBackButtonPress();
            _player.Seconds(1);
            Assert.True(music.IsPlaying, $"after {frames} frames");
            Assert.Null(SceneObject.FindFirst<WeddingSelectDJView>());
        }
    }
}
