using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Weddings whose program is killed: each goes on where it was, nobody dances twice, and every wedding is paid once.</summary>
public sealed class KilledWeddingTests : KilledWedding
{
    [Fact]
    public void A_wedding_goes_on_after_its_dance_and_counts_once()
    {
        Job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        Dance();
        Player.Seconds(1);

        Kill();
        Assert.Equal(2, Job.WeddingData.danced!.photographs.m_ScreenShootList!.Count);
        EnterOffice();
        Assert.Equal((Job, MeetingState.Meeting), (The<TaskRecordModel>().CurSelectTask, The<MapSceneData>().CurMeetingState));
        Enter();
        WaitForCard();
        Assert.Null(SceneObject.FindFirst<WeddingSelectTypeView>());
        Assert.Equal((9, 40), (Wedding.m_SceneData.textureList!.Count, Wedding.m_SceneData.textureList[1].Width));
        Editor.PlayRandom(null!);
        var card = Card();

        Kill();
        Enter();
        WaitForCard();
        Assert.Equal(card, Card());
        Editor.PlayOk(null!);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == nameof(LumoSceneID.WeddingFlower), 20));
        Player.Seconds(2);

        Kill();
        Enter();
        WaitForGame();
        Assert.Equal(card, Card());
        WeddingSignals.WiddingGameFinishSingal.Dispatch();

        // The card's files are written, but nobody has noted them.
        Kill();
        Assert.Empty(The<GameSaveModule>().CardData.cardDataList);
        Enter();
        WaitForGame();
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
        WaitForOffice();

        // The result shows, and nobody closes it any more.
        Kill();
        var (score, weddings) = (The<GameSaveModule>().LevelData.ScoreNum, The<GameSaveModule>().LevelData.TotalCompleteNum);
        Assert.Equal((1, 1), (weddings, The<GameSaveModule>().CardData.cardDataList.Count));
        Kill();
        Assert.Equal((score, 1), (The<GameSaveModule>().LevelData.ScoreNum, The<GameSaveModule>().LevelData.TotalCompleteNum));
        Assert.Null(The<TaskRecordModel>().InterruptedJob);
        FileWork.WaitForAll();
        Assert.Empty(Photographs);
    }

    private static ContestStepControl Picker => SceneObject.FindFirst<ContestStepControl>()!;

    private static string Places => string.Join(' ', Picker.m_SelectedList.Select(static p => p.StepData?.index ?? 0));

    private static void AddMove(int number) => SceneObject.FindAll<ContestStepItem>().Find(i => i.StepData.index == number)!.OnButtonClick();

    [Fact]
    public void A_dance_goes_on_where_it_was_chosen_or_danced()
    {
        Enter();
        WaitFor<WeddingSelectTypeView>();
        SceneObject.FindAll<WeddingSelectTypeItem>().Find(static i => i.type == WeddingStepType.Modern)!.OnButtonClick();
        WaitFor<WeddingSelectDancerView>();

        Kill();
        Assert.Equal(Job, The<TaskRecordModel>().InterruptedJob);
        Enter();
        WaitFor<WeddingSelectDancerView>();
        SceneObject.FindAll<WeddingSelectDancerItem>().Find(static i => i.DancerIndex == 6)!.OnButtonClick();
        WaitFor<ContestStepControl>();
        AddMove(4);
        AddMove(5);
        Picker.m_SelectedList[0].Clear();

        Kill();
        Enter();
        WaitFor<ContestStepControl>();
        Assert.Equal(("0 5 0 0", WeddingStepType.Modern, 6), (Places, Wedding.m_SceneData.stepType, Wedding.m_SceneData.dancerIndex));
        foreach (var number in (int[])[1, 2, 4]) AddMove(number);

        Kill();
        Enter();
        WaitFor<ContestStepControl>();
        Player.Seconds(1);
        // The hand is on the button that begins the dance, and nowhere else.
        Assert.False(SceneObject.FindFirst<QVGuideManager>() is { m_HandClick.ActiveInHierarchy: true });
        Picker.m_GoButton.OnButtonClick();
        Player.Seconds(5);
        for (var i = 0; i < 3; i++)
        {
            Wedding.m_DanceControl.UIControl!.TakeShoot(null!);
            Player.Seconds(1);
        }

        Kill();
        // The lid was slammed while the last one was written.
        var last = Photographs.Order().Last();
        File.WriteAllBytes(last, File.ReadAllBytes(last)[..200]);
        Enter();
        Assert.True(Player.Until(static () => Wedding.m_DanceControl.UIControl is { Object.ActiveInHierarchy: true }, 20));
        Assert.Equal((7, "1 5 2 4"), (Wedding.m_DanceControl.UIControl!.m_ShootCount, string.Join(' ', Wedding.m_SceneData.danceStepList.Select(static m => m.index))));
        Assert.True(Player.Until(static () => Job.WeddingData.danced is not null, 40));

        Kill();
        Assert.Equal((null, 2), (Job.WeddingData.dancing, Job.WeddingData.danced!.photographs.m_ScreenShootList!.Count));
        Enter();
        WaitForCard();
        Assert.Equal(9, Wedding.m_SceneData.textureList!.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_killed_in_the_kiss_finds_the_couple_at_the_desk(bool hasLeft)
    {
        Enter();
        Player.Seconds(4);
        if (hasLeft)
        {
            Player.Back();
            WaitForOffice();
        }

        Kill();
        EnterOffice();
        Assert.Equal((Job, hasLeft ? MeetingState.Start : MeetingState.Meeting), (The<TaskRecordModel>().CurSelectTask, The<MapSceneData>().CurMeetingState));
    }

    [Fact]
    public void A_photograph_that_fails_doesnt_stop_the_dance()
    {
        Enter();
        WaitFor<WeddingSelectTypeView>();
        SceneObject.FindAll<WeddingSelectTypeItem>().Find(static i => i.type == WeddingStepType.Modern)!.OnButtonClick();
        WaitFor<WeddingSelectDancerView>();
        SceneObject.FindAll<WeddingSelectDancerItem>().Find(static i => i.DancerIndex == 6)!.OnButtonClick();
        WaitFor<ContestStepControl>();
        foreach (var number in (int[])[1, 2, 4, 5]) AddMove(number);
        Picker.m_GoButton.OnButtonClick();
        Player.Seconds(5);
        var shutter = Wedding.m_DanceControl.UIControl!;
        var (isFirst, keep) = (true, shutter.OnPhotograph!);
        shutter.OnPhotograph = () =>
        {
            if (isFirst) throw new IOException("The first one fails");
            keep();
        };
        for (; ; isFirst = false)
        {
            shutter.TakeShoot(null!);
            Player.Seconds(1);
            Assert.False(shutter.ShootControl.m_MaskImage.Object.ActiveSelf);
            if (!isFirst) break;
        }
        Assert.Equal(2, Wedding.m_SceneData.textureList!.Count);
        Assert.True(Player.Until(static () => Job.WeddingData.danced is not null, 60));
    }

    /// <summary>Whoever goes back to the first question starts over.</summary>
    [Fact]
    public void A_choice_that_was_taken_back_is_forgotten()
    {
        Enter();
        WaitFor<WeddingSelectTypeView>();
        SceneObject.FindAll<WeddingSelectTypeItem>()[0].OnButtonClick();
        WaitFor<WeddingSelectDancerView>();
        Assert.NotNull(Job.WeddingData.dancing);
        Player.Back();
        WaitFor<WeddingSelectTypeView>();
        Assert.Null(Job.WeddingData.dancing);
    }

    [Fact]
    public void The_new_days_feast_comes_at_the_next_start()
    {
        foreach (var job in The<ScheduleManager>().GetCurDayMission()) job.WeddingPlayed = true;
        The<TaskRecordModel>().SaveData();
        The<GameSaveModule>().LevelData.ScoreNum = 1000;
        The<GameSaveModule>().SaveState();
        Kill();
        Assert.Equal(2, The<ScheduleManager>().ScheduleData.CurDayNum);
        Kill();
        for (var feasts = 1; feasts >= 0; feasts--)
        {
            LumoMainController.EnterScene(LumoSceneID.Map);
            Assert.Equal(feasts > 0, Player.Until(static () => SceneObject.FindFirst<LevelUpEffectPopup>() is not null, 12));
            if (feasts == 0) break;
            Assert.True(Player.Until(static () => SceneObject.FindFirst<SchedulePopup>() is not null && LumoMainController.Instance.TouchEnable, 20));
            Player.Back();
            Assert.True(Player.Until(static () => SceneObject.FindFirst<RankPopupControl>() is not null, 4));
            Player.Seconds(2);
            Kill();
        }
    }
}
