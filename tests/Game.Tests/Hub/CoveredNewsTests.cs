/*
 * Covers a pop-up of the office with a second one while the first still plays its news, and checks
 * that the news ends properly after the cover is gone. The constructor brings a headless player
 * into a Map that can be touched, and Cover opens an alert there and closes it again. Time passes
 * only through the player's own calls, so each wait decides how far the news has come. The last
 * test closes the calendar itself instead of covering it.
 */
using Engine;
using Game.Hub;
using Game.Jobs;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Another pop-up comes by itself while one in the office still shows what is new.</summary>
public sealed class CoveredNewsTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public CoveredNewsTests()
    {
        // Both flags are set before the scene is entered, so Map already starts with them.
        The<GameRoleStateModel>().IsIntroFinished = The<GameRoleStateModel>().IsFtueFinished = true;
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        _player.Seconds(1);
    }

    public void Dispose() => _player.Dispose();

    private void Cover()
    {
        LumoMainController.ShowPopup(LumoPluginManager.ShowAlertViewUITemplate);
        _player.Seconds(1);
        _player.Back();
        _player.Seconds(1);
    }

    /// <summary>Nobody would wait at the desk, and no couple of the calendar could be touched.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(2, true)]
    [InlineData(4, true)]
    public void The_calendar_shows_the_new_days_all_the_same(double seconds, bool isCycleOver)
    {
        var schedule = The<ScheduleManager>();
        // On the day before EndDay the completed mission ends the cycle, and NeedNewCircle turns
        // true; on an earlier day it stays false.
        if (isCycleOver) schedule.ScheduleData.CurDayNum = schedule.ScheduleData.EndDay - 1;
        schedule.CompleteCurMission();
        Assert.Equal(isCycleOver, schedule.ScheduleData.NeedNewCircle);
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SchedulePopup>() is not null, 10));
        _player.Seconds(seconds);
        // Blocked touch proves that the news is still running. Without this check the alert might
        // come too late to cover anything.
        Assert.False(LumoMainController.Instance.TouchEnable);
        Cover();
        Assert.True(_player.Until(static () => LumoMainController.Instance.TouchEnable, 10));
        // Read only after the news, so this is the new day and not the completed one.
        var day = schedule.ScheduleData.CurDayNum;
        var today = SceneObject.FindAll<ScheduleItem>().Find(d => d.Day == day);
        Assert.True(today?.OpenMission!.button.handleClick);
        Assert.True(SchedulePopup.Instane!.scroll.Enabled);
        // The middle of today's entry lies within the width of the screen only if the list has
        // scrolled to it.
        Assert.InRange(Child.Middle(today!.Object).X, 0, Host.Platform.ScreenSize.X);
        Assert.Equal(schedule.GetCurMissionCount(), SceneObject.FindFirst<TaskPanelControl>()!.grid.ChildCount);
    }

    [Fact]
    public void The_player_arrives_at_the_new_place_in_the_ranking()
    {
        var level = The<GameSaveModule>().LevelData;
        // One point more than the eighth row from the end puts the player above that row, so there
        // is a way to climb.
        level.ScoreNum = The<RankSaveModule>().RankData.items[^8].InitScore + 1;
        LumoMainController.ShowPopup("RankPopup");
        var ranking = SceneObject.FindFirst<RankPopupControl>()!;
        _player.Seconds(1.3);
        Assert.False(LumoMainController.Instance.TouchEnable);
        Cover();
        Assert.True(_player.Until(static () => LumoMainController.Instance.TouchEnable, 10));
        var rows = SceneObject.FindAll<RankItemControl>().OrderByDescending(static r => r.Object.Rect!.AnchoredPosition.Y).ToList();
        // Sorted from top to bottom, the ranks must run 1, 2, 3 without a gap or a double.
        Assert.Equal(Enumerable.Range(1, rows.Count), rows.Select(static r => r.Rank));
        Assert.Equal(ranking.calculateRank(), rows.Single(static r => r.nameButton.ActiveSelf).Rank);
        Assert.All(rows, static r => Assert.Equal(-RankItemControl.DepthOf(r.Rank), r.Object.Rect!.AnchoredPosition.Y, 0.5f));
    }

    /// <summary>It would never have made the next days.</summary>
    [Fact]
    public void The_calendar_still_comes_though_another_pop_up_closes_while_the_player_looks_at_the_couples()
    {
        var schedule = The<ScheduleManager>();
        schedule.ScheduleData.CurDayNum = schedule.ScheduleData.EndDay - 1;
        // A fresh touch holds back what opens by itself, which leaves time to press TaskTip first.
        _player.Tap(Host.Platform.ScreenSize / 2);
        schedule.CompleteCurMission();
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "TaskTip")!.OnButtonClick();
        _player.Seconds(3);
        Assert.Equal(MeetingState.SelectTask, The<MapSceneData>().CurMeetingState);
        Cover();
        // Leaves the list of couples. Only then can the calendar come and make the new missions.
        _player.Back();
        Assert.True(_player.Until(() => schedule.GetCurMissionCount() > 0, 20));
    }

    [Fact]
    public void A_calendar_that_is_closed_during_its_news_leaves_a_desk_with_the_new_couples()
    {
        var schedule = The<ScheduleManager>();
        schedule.ScheduleData.CurDayNum = schedule.ScheduleData.EndDay - 1;
        schedule.CompleteCurMission();
        Assert.True(_player.Until(() => SceneObject.FindFirst<SchedulePopup>() is not null && schedule.GetCurMissionCount() > 0, 10));
        // The back key does nothing while touch is blocked, so the signal closes the calendar in
        // the middle of its news.
        The<LumoRemovePopupSignal>().Dispatch();
        Assert.True(_player.Until(static () => !LumoMainController.isPopupShowing, 3));
        Assert.Equal(schedule.GetCurMissionCount(), SceneObject.FindFirst<TaskPanelControl>()!.grid.ChildCount);
    }
}
