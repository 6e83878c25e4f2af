/*
 * Uses the office's pop-ups on a running headless game: ranking, name card, medals and calendar.
 * The constructor brings each test case to the office with touch on, past the intro and the first
 * guidance, and Dispose ends the game. Press calls a button's handler and lets four seconds pass,
 * so that a pop-up has time to come or go before the next step. The results are read from the
 * game's models as well as from what is in the scene. Where the pointer itself matters, the tests
 * tap, type or turn the wheel through the player.
 */
using System.Numerics;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.ZVPlugins;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The office's pop-ups, used by their buttons.</summary>
public sealed class CalendarAndRankingTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public CalendarAndRankingTests()
    {
        // Set before the office is entered, so that it opens as for someone who has already been
        // through both.
        The<GameRoleStateModel>().IsIntroFinished = The<GameRoleStateModel>().IsFtueFinished = true;
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        _player.Seconds(3);
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Returns at once if the game is already there; otherwise it waits for the new place and for
    /// touch, since buttons don't work in between.
    /// </summary>
    private void Go(LumoSceneID place)
    {
        if (The<LumoGlobalData>().CurSceneID == place) return;
        LumoMainController.EnterScene(place);
        Assert.True(_player.Until(() => The<LumoGlobalData>().CurSceneID == place && LumoMainController.Instance.TouchEnable, 20));
    }

    private void Press(string key)
    {
        // Calls the handler directly, so it works even if something lies over the button. A key
        // that no button has ends the test with an exception.
        SceneObject.FindAll<LumoUINormalButton>().Find(b => b.ButtonKey == key)!.OnButtonClick();
        _player.Seconds(4);
    }

    [Fact]
    public void A_typed_name_is_saved_and_shown_but_an_empty_one_is_not()
    {
        Press("Rank");
        Press("setRoleName");
        var input = SceneObject.FindFirst<TextInput>()!;
        // Blanks alone count as empty. The card has to stay open after that, as the same field is
        // filled again below.
        input.Value = "  ";
        Press("saveName");
        Assert.Equal(GameRoleStateModel.NoName, The<GameRoleStateModel>().MainRoleName);
        // The blanks around the name must not be saved.
        input.Value = " Mia ";
        Press("saveName");
        Assert.Equal("Mia", The<GameRoleStateModel>().MainRoleName);
        Assert.Contains(SceneObject.FindAll<Text>(), static t => t.Content == "Mia");
    }

    [Fact]
    public void Who_cannot_write_is_shown_the_way_out_of_the_name_card()
    {
        Press("Rank");
        Press("setRoleName");
        var card = SceneObject.FindFirst<RoleNameSetPopupView>()!;
        // A real tap on save with nothing typed; within half a second the hand has to point at the
        // cross. Once there is a name, the hint turns to the save button.
        _player.Tap(InterfaceSpace.ToScreen(card.saveButton.Transform.Position));
        _player.Seconds(0.5);
        Assert.True(Vector3.Distance(card.closeButton.Transform.Position, SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position) < 0.1f);
        card.inputFieldName.Value = "Mia";
        Assert.Same(card.saveButton.Object, card.Get<NextStepGuide>()!.NextHint.Target);
    }

    [Fact]
    public void Enter_saves_a_name_which_holds_only_letters_that_can_be_seen_and_no_marks()
    {
        Press("Rank");
        Press("setRoleName");
        // The picture and the letters before the tag must drop out, and the tag itself must stay
        // as plain letters.
        _player.Platform.Next.Typed = "🦄שלום<size=200>Al";
        _player.Frames(1);
        var caret = SceneObject.FindFirst<TextInput>()!.Label!.Object.FindBelow("Caret")!;
        // The caret has to stand to the right of the typed letters and still inside the field.
        Assert.InRange(caret.Rect!.AnchoredPosition.X, 100, SceneObject.FindFirst<TextInput>()!.Object.Rect!.Size.X / 2);
        // The line break works as Enter: it saves the name and closes the card, and is no part of
        // the name.
        _player.Platform.Next.Typed = "\n";
        _player.Seconds(4);
        Assert.Null(SceneObject.FindFirst<TextInput>());
        Assert.Equal("<size=200>Al", The<GameRoleStateModel>().MainRoleName);
        // The name looks like markup, so the Text showing it must not treat it as such, or a
        // player could change the size of the writing.
        Assert.False(SceneObject.FindAll<Text>().Single(static t => t.Content == "<size=200>Al").HasMarks);
    }

    [Fact]
    public void A_medal_is_handed_over_once_in_a_quiet_moment()
    {
        var medal = GameCenterData.Medals.First()[0];
        // The medal is won just before the ranking opens, so it has to wait: none is shown while
        // the pop-up is there, and one comes after it closes.
        ZVPSocial.ReportProgress(medal, 100);
        Press("Rank");
        Assert.Equal(0, Shown());
        SceneObject.FindFirst<RankPopupControl>()!.CloseBtnClick();
        Assert.True(_player.Until(() => Shown() == 1, 5));
        Assert.True(_player.Until(() => Shown() == 0, 5));
        Press("Rank");
        SceneObject.FindFirst<RankPopupControl>()!.CloseBtnClick();
        // The same opening and closing again must bring nothing, so here the wait has to run out.
        Assert.False(_player.Until(() => Shown() > 0, 4));

        int Shown() => SceneObject.FindFirst<MedalCeremony>()!.Object.GetAllInChildren<Image>().Count(i => i.Object.Name == $"medal/{medal}");
    }

    /// <summary>The first wedding's end brings one a moment after those of the wedding itself.</summary>
    [Fact]
    public void Medals_that_are_won_while_others_are_handed_over_come_after_them()
    {
        // Takes the place of the log's handler and keeps the first error, so that one logged
        // during the ceremony fails the test at its end.
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        var ceremony = SceneObject.FindFirst<MedalCeremony>()!;
        // Taken from the first and the last group, to have two different medals.
        var (first, second) = (GameCenterData.Medals.First()[0], GameCenterData.Medals.Last()[0]);
        ZVPSocial.ReportProgress(first, 100);
        Press("Rank");
        SceneObject.FindFirst<RankPopupControl>()!.CloseBtnClick();
        Assert.True(_player.Until(static () => !LumoMainController.isPopupShowing, 5));
        Assert.True(ceremony.HandOver());
        // Reported while the first is still being handed over. It must not join that one, but come
        // alone after it.
        ZVPSocial.ReportProgress(second, 100);
        Assert.True(_player.Until(() => IsShown(second), 5));
        Assert.False(IsShown(first));
        // Still there after a second and a half, so the end of the first ceremony doesn't cut the
        // second short.
        _player.Seconds(1.5);
        Assert.True(IsShown(second));
        Assert.True(_player.Until(() => !ceremony.IsShowing, 2));
        Assert.Null(errors.First);

        bool IsShown(string medal) => ceremony.Object.GetAllInChildren<Image>().Exists(i => i.Object.Name == $"medal/{medal}");
    }

    [Theory]
    [InlineData("Profile_Achievement")]
    [InlineData("Profile_GameCenter")]
    public void Closing_what_lies_over_the_ranking_leads_back_to_it(string card)
    {
        Press("Rank");
        Press(card);
        // Single also checks that just one such cross can be found while the card lies over the
        // ranking.
        var cross = SceneObject.FindAll<LumoUINormalButton>().Single(static b => b.UseButtonID && b.ButtonID == LumoUIButtonID.Popup_Close);
        cross.OnButtonClick();
        _player.Seconds(4);
        // The card has gone with its cross, but the ranking under it is still open.
        Assert.False(cross.Object.ActiveInHierarchy);
        Assert.NotNull(SceneObject.FindFirst<RankPopupControl>());
    }

    /// <summary>Nobody gets stuck in them: the calendar leads to a couple that waits, if it is to be seen, the ranking back to the desk.</summary>
    [Theory]
    [InlineData("schedule", MeetingState.Meeting)]
    [InlineData("schedule", MeetingState.Start, true)]
    [InlineData("Rank", MeetingState.Start)]
    public void A_hand_shows_who_hesitates_the_way_out(string key, MeetingState next, bool isScrolledFar = false)
    {
        Press(key);
        // Scrolls to the far end, where the waiting couple is out of sight. The hand then has to
        // show the way out, so the meeting stays at Start instead of beginning.
        if (isScrolledFar) SceneObject.FindFirst<SchedulePopup>()!.scroll.Position = new Vector2(1, 0);
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 6), "No hand");
        // Taps just where the hand points, so a hand in the wrong place fails the test too.
        _player.Tap(InterfaceSpace.ToScreen(SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position));
        _player.Seconds(6);
        Assert.Equal((false, next), (LumoMainController.isPopupShowing, The<MapSceneData>().CurMeetingState));
    }

    [Fact]
    public void A_turn_of_the_wheel_brings_the_next_day_to_where_the_first_was()
    {
        Press("schedule");
        var place = PlaceOf(1);
        // The pointer rests in the middle of the screen, over the calendar, for the wheel to act
        // on it. One notch has to move the list by one day, to within half a pixel.
        _player.Platform.Next.Pointer = Host.Platform.ScreenSize / 2;
        _player.Platform.Next.Wheel = -1;
        _player.Seconds(2);
        Assert.Equal(place, PlaceOf(2), 0.5f);

        static float PlaceOf(int day) => InterfaceSpace.ToScreen(SceneObject.FindAll<ScheduleItem>().Single(d => d.Day == day).Transform.Position).X;
    }

    /// <summary>It did nothing at all.</summary>
    [Fact]
    public void A_touched_ticket_of_a_later_day_shakes_and_opens_nothing()
    {
        Press("schedule");
        var ticket = SceneObject.FindFirst<BannerItem>()!.Transform;
        _player.Tap(InterfaceSpace.ToScreen(ticket.Position));
        // The shake must begin within 0.3 seconds. Two seconds later the ticket has to be exactly
        // upright again, with the calendar open and no meeting begun.
        Assert.True(_player.Until(() => ticket.LocalEuler.Z != 0, 0.3));
        _player.Seconds(2);
        Assert.Equal((0, MeetingState.Start), (ticket.LocalEuler.Z, The<MapSceneData>().CurMeetingState));
        Assert.NotNull(SchedulePopup.Instane);
    }

    [Fact]
    public void The_name_of_a_medal_leaves_with_the_medals()
    {
        Press("Profile");
        // Touching a medal brings up its name as a toast, which has to go within half a second of
        // the pop-up closing, not stay for its own time.
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey?.StartsWith("achievement_", StringComparison.Ordinal) == true)!.OnButtonClick();
        _player.Seconds(0.5);
        Assert.NotNull(SceneObject.Find("Toast"));
        SceneObject.FindFirst<MedalsPopup>()!.CloseBtnClick();
        _player.Seconds(0.5);
        Assert.Null(SceneObject.Find("Toast"));
    }

    [Fact]
    public void The_first_day_ends_with_its_calendar()
    {
        var schedule = The<ScheduleManager>();
        // Completing a job works on the selected one, so an unfinished one is selected first in
        // each turn. The loop ends when the last job of the day moves the calendar on to day 2.
        while (schedule.ScheduleData.CurDayNum == 1)
        {
            The<TaskRecordModel>().CurSelectTask = schedule.GetCurDayMission().First(static j => !j.MissionComplete);
            The<GameTaskManager>().CompleteCurMission();
        }
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SchedulePopup>() is not null && LumoMainController.Instance.TouchEnable, 20));
        // The record stands at 1 while the calendar is open and goes to 2 only when it is closed.
        Assert.Equal(1, The<GameRecordStateModel>().GetInt(FtueDDNAExtensions.Day1_complete));
        SceneObject.FindFirst<SchedulePopup>()!.CloseBtnClick();
        _player.Seconds(3);
        Assert.Equal(2, The<GameRecordStateModel>().GetInt(FtueDDNAExtensions.Day1_complete));
    }

    [Fact]
    public void Developers_finish_a_whole_day_at_once()
    {
        var schedule = The<ScheduleManager>();
        // Fetched before the day is finished, because afterwards the schedule is at day 2 and
        // would give that day's jobs.
        var played = schedule.GetCurDayMission();
        schedule.CompleteCurMission();
        Assert.All(played, static job => Assert.True(job is { MissionComplete: true, JustCompleteMission: true }));
        Assert.Equal(2, schedule.ScheduleData.CurDayNum);
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SchedulePopup>() is not null, 20));
    }

    /// <summary>The last wedding may end while no office is there to open the calendar.</summary>
    [Theory]
    [InlineData(LumoSceneID.Map)]
    [InlineData(LumoSceneID.CoverPage)]
    public void After_the_last_day_of_a_cycle_the_calendar_makes_the_next(LumoSceneID place)
    {
        Go(place);
        var schedule = The<ScheduleManager>();
        // Plays through the remaining days, however many there are, until the schedule asks for a
        // new cycle.
        while (!schedule.ScheduleData.NeedNewCircle)
        {
            The<TaskRecordModel>().CurSelectTask = schedule.GetCurDayMission().First(static j => !j.MissionComplete);
            The<GameTaskManager>().CompleteCurMission();
        }
        // The count of days goes on across cycles: the new one starts at the day after this, not
        // at 1.
        var last = schedule.ScheduleData.CurDayNum;
        // From the cover page this opens the office, which can then make the new days; in the
        // office it does nothing.
        Go(LumoSceneID.Map);
        Assert.True(_player.Until(() => schedule.ScheduleData.CurDayNum == last + 1 && !schedule.ScheduleData.NeedNewCircle, 60));
        Assert.NotEmpty(schedule.GetCurDayMission());

        // The new days come in and can be touched.
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        Assert.True(_player.Until(static () => LumoMainController.Instance.TouchEnable, 10));
        Assert.Null(errors.First);
        var today = SceneObject.FindAll<ScheduleItem>().Find(i => i.Day == last + 1)!;
        // The new day has to be scrolled into view, not merely exist: its middle must lie within
        // the width of the screen.
        Assert.InRange(Child.Middle(today.Object).X, 0, Host.Platform.ScreenSize.X);
        _player.Back();
        Assert.True(_player.Until(static () => SchedulePopup.Instane is null, 5));
    }
}
