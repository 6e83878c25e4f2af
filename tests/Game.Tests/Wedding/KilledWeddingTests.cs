using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Weddings whose program is killed: each goes on where it was, nobody dances twice, and every wedding is paid once.</summary>
public sealed class KilledWeddingTests : KilledGame
{
    private static TaskSystem Job => The<TaskRecordModel>().CurTaskSystems[0];

    private static VowstepSceneManager Wedding => SceneObject.FindFirst<VowstepSceneManager>()!;

    private static CardEditManager Editor => Wedding.m_CardEditManager;

    private void Enter()
    {
        The<TaskRecordModel>().CurSelectTask = Job;
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Vowstep", 20));
    }

    /// <summary>Up to the end of a dance in which the player has taken two photographs.</summary>
    private void Dance()
    {
        Enter();
        Assert.True(Player.Until(static () => LumoMainController.Instance.TouchEnable, 20));
        Wedding.StopAllRoutines();
        var data = Wedding.m_SceneData;
        (data.stepType, data.dancerIndex) = (WeddingStepType.Modern, 6);
        data.SetStepData([new ContestStepData { type = data.stepType, index = 2 }, new ContestStepData { type = data.stepType, index = 5 }]);
        for (var i = 0; i < 2; i++) data.AddShootTexture(new Texture(40, 30));
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.Dance);
    }

    private void WaitForCard() => Assert.True(Player.Until(static () => Editor.Object.ActiveInHierarchy && LumoMainController.Instance.TouchEnable, 20));

    private void WaitForGame() =>
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == nameof(LumoSceneID.WeddingFlower) && LumoMainController.Instance.TouchEnable, 20));

    /// <summary>Up to the game.</summary>
    private void FillCard()
    {
        Job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        Editor.PlayOk(null!);
    }

    /// <summary>Until its photograph may be put on the card.</summary>
    private void PlayGame()
    {
        WaitForGame();
        Assert.True(Player.Until(static () => Editor.Object.ActiveInHierarchy, 25));
    }

    private static string Card() => string.Join(' ', Editor.m_EditCardItem.GetTextureList().ConvertAll(static p => p is null ? -1 : Wedding.m_SceneData.textureList!.IndexOf(p)));

    private static string[] Photographs =>
        WeddingFiles.PathOf(WeddingFiles.Photographs, "") is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder) : [];

    [Fact]
    public void A_wedding_goes_on_after_its_dance_and_counts_once()
    {
        Job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        Dance();
        Player.Seconds(1);

        Kill();
        Assert.Equal(2, Job.WeddingData.danced!.photographs.m_ScreenShootList!.Count);
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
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
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30));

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

    private static void WaitFor<T>(HeadlessHost player) where T : Component =>
        Assert.True(player.Until(static () => SceneObject.FindFirst<T>() is not null && LumoMainController.Instance.TouchEnable, 20), $"No {typeof(T).Name}");

    private static ContestStepControl Picker => SceneObject.FindFirst<ContestStepControl>()!;

    private static string Places => string.Join(' ', Picker.m_SelectedList.Select(static p => p.StepData?.index ?? 0));

    private static void AddMove(int number) => SceneObject.FindAll<ContestStepItem>().Find(i => i.StepData.index == number)!.OnButtonClick();

    [Fact]
    public void A_dance_goes_on_where_it_was_chosen_or_danced()
    {
        Enter();
        WaitFor<WeddingSelectTypeView>(Player);
        SceneObject.FindAll<WeddingSelectTypeItem>().Find(static i => i.type == WeddingStepType.Modern)!.OnButtonClick();
        WaitFor<WeddingSelectDancerView>(Player);

        Kill();
        Assert.Equal(Job, The<TaskRecordModel>().InterruptedJob);
        Enter();
        WaitFor<WeddingSelectDancerView>(Player);
        SceneObject.FindAll<WeddingSelectDancerItem>().Find(static i => i.DancerIndex == 6)!.OnButtonClick();
        WaitFor<ContestStepControl>(Player);
        AddMove(4);
        AddMove(5);
        Picker.m_SelectedList[0].Clear();

        Kill();
        Enter();
        WaitFor<ContestStepControl>(Player);
        Assert.Equal(("0 5 0 0", WeddingStepType.Modern, 6), (Places, Wedding.m_SceneData.stepType, Wedding.m_SceneData.dancerIndex));
        foreach (var number in (int[])[1, 2, 4]) AddMove(number);

        Kill();
        Enter();
        WaitFor<ContestStepControl>(Player);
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

    private void EnterOffice()
    {
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
    }

    /// <summary>Nobody has to find the couple again, unless the player has left them.</summary>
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
            Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        }

        Kill();
        EnterOffice();
        Assert.Equal((Job, hasLeft ? MeetingState.Start : MeetingState.Meeting), (The<TaskRecordModel>().CurSelectTask, The<MapSceneData>().CurMeetingState));
    }

    private void EnterGame(LumoSceneID game)
    {
        if (Job.WeddingData.danced is null)
        {
            Job.WeddingData.miniGameType = game.ToString();
            Dance();
            WaitForCard();
            Editor.PlayOk(null!);
        }
        else Enter();
        Assert.True(Player.Until(() => SceneHost.Active!.Name == game.ToString() && LumoMainController.Instance.TouchEnable, 20));
    }

    [Fact]
    public void A_photograph_is_still_of_whom_and_how_the_player_has_decided()
    {
        EnterGame(LumoSceneID.WeddingPhoto);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<PhotoSelectTypeItem>() is not null, 20));
        Player.Seconds(1);
        SceneObject.FindAll<PhotoSelectTypeItem>().Find(static i => i.ButtonData == PhotoType.Friends)!.OnButtonClick();
        Player.Seconds(2);

        Kill();
        EnterGame(LumoSceneID.WeddingPhoto);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<WGPhotoItemButton>() is { Transform.Position.Y: > -5 }, 20));
        Player.Seconds(6);
        Assert.Null(SceneObject.FindFirst<PhotoSelectTypeItem>());
        var pose = SceneObject.FindAll<WGPhotoItemButton>()[1];
        Assert.Equal(PhotoType.Friends, WGPhotoConfig.KindOf(pose.ButtonData!.type));
        pose.OnButtonClick();
        Player.Seconds(0.5);

        Kill();
        EnterGame(LumoSceneID.WeddingPhoto);
        Assert.True(Player.Until(static () => Editor.Object.ActiveInHierarchy, 40));
    }

    [Fact]
    public void The_hands_are_the_same_after_a_kill_and_others_for_who_has_left_the_game()
    {
        EnterGame(LumoSceneID.WeddingGuessing);
        Player.Seconds(2);
        SceneObject.FindAll<WGGuessingItemButtom>()[1].OnButtonClick();
        var hands = Job.WeddingData.danced!.gameChoices.ToList();
        Assert.Equal(2, hands.Count);
        Player.Seconds(2);

        Kill();
        Assert.Equal(hands, Job.WeddingData.danced!.gameChoices);
        EnterGame(LumoSceneID.WeddingGuessing);
        Player.Seconds(4);
        Assert.Equal(hands, Job.WeddingData.danced.gameChoices);
        EnterOffice();
        Assert.Empty(Job.WeddingData.danced.gameChoices);
        EnterGame(LumoSceneID.WeddingGuessing);
        Player.Seconds(20);
        Assert.False(Editor.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Caught_flowers_stay_caught()
    {
        EnterGame(LumoSceneID.WeddingFlower);
        Assert.True(Player.Until(static () => Time.Scale < 1, 30));
        SceneObject.FindFirst<WGFlowerPlayButton>()!.OnClickAction!(FlowerResult.Perfect);
        Player.Seconds(1);

        Kill();
        EnterGame(LumoSceneID.WeddingFlower);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<WGFlowerSceneManager>()!.m_Good.ActiveSelf, 30));
    }

    /// <summary>It looked the same whatever it led to.</summary>
    [Fact]
    public void The_cards_tick_shows_the_game_that_follows_and_so_does_the_way_back_to_it()
    {
        (Job.TaskComplete, Job.WeddingData.miniGameType) = (true, "");
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        Assert.True(Player.Until(static () => Editor.next.badge.ActiveSelf, 3));
        var picture = Editor.next.picture.Sprite;
        Editor.PlayOk(null!);
        Assert.True(Player.Until(static () => WeddingSigns.OfGame(SceneHost.Active!.Name) is not null, 20));
        Assert.Same(Resources.Load<Sprite>(WeddingSigns.OfGame(SceneHost.Active!.Name)!), picture);
        Player.Seconds(2);

        Kill();
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<WeddingTimeButton>() is { wayBack.badge.ActiveSelf: true }, 20));
        Assert.Same(Resources.Load<Sprite>(WeddingSigns.OfGame(Job.WeddingData.danced!.game)!), SceneObject.FindFirst<WeddingTimeButton>()!.wayBack.picture.Sprite);
    }

    /// <summary>It costs the photograph, never the wedding.</summary>
    [Fact]
    public void A_photograph_that_fails_doesnt_stop_the_dance()
    {
        Enter();
        WaitFor<WeddingSelectTypeView>(Player);
        SceneObject.FindAll<WeddingSelectTypeItem>().Find(static i => i.type == WeddingStepType.Modern)!.OnButtonClick();
        WaitFor<WeddingSelectDancerView>(Player);
        SceneObject.FindAll<WeddingSelectDancerItem>().Find(static i => i.DancerIndex == 6)!.OnButtonClick();
        WaitFor<ContestStepControl>(Player);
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
        WaitFor<WeddingSelectTypeView>(Player);
        SceneObject.FindAll<WeddingSelectTypeItem>()[0].OnButtonClick();
        WaitFor<WeddingSelectDancerView>(Player);
        Assert.NotNull(Job.WeddingData.dancing);
        Player.Back();
        WaitFor<WeddingSelectTypeView>(Player);
        Assert.Null(Job.WeddingData.dancing);
    }

    [Fact]
    public void A_game_that_was_played_isnt_played_again_for_its_photograph()
    {
        FillCard();
        PlayGame();
        Kill();

        Enter();
        WaitForCard();
        Assert.Equal("Vowstep", SceneHost.Active!.Name);
        Assert.NotNull(Assert.Single(SceneObject.FindAll<CardEditDragButton>()).EditTexture);
        Assert.DoesNotContain(null, Editor.m_EditCardItem.GetTextureList());
        Editor.m_ButtonOk.OnButtonClick();
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30));
        Assert.True(Job.WeddingPlayed);
        Assert.Single(The<GameSaveModule>().CardData.cardDataList);
        The<GameTaskManager>().HandInWedding(1);
        FileWork.WaitForAll();
        Assert.Empty(Photographs);
    }

    [Fact]
    public void The_games_photograph_lies_where_it_was_put()
    {
        Job.WeddingData.index_Card = 11;
        FillCard();
        PlayGame();
        Editor.PlayRandom(null!);
        var (shot, pushedOff) = (Editor.Offered[0], Wedding.m_SceneData.textureList!.IndexOf(Assert.Single(SceneObject.FindAll<CardEditDragButton>()).EditTexture!));
        var (card, place) = (Card(), Editor.m_EditCardItem.GetTextureList().IndexOf(shot));
        FileWork.WaitForAll();
        Kill();

        Enter();
        WaitForCard();
        Assert.Equal((card, place), (Card(), Editor.m_EditCardItem.GetTextureList().IndexOf(Editor.Offered[0])));
        Assert.Equal(Wedding.m_SceneData.textureList![pushedOff], Assert.Single(SceneObject.FindAll<CardEditDragButton>()).EditTexture);
        Assert.Contains(Wedding.m_SceneData.kiss, Editor.m_EditCardItem.GetTextureList());
    }

    /// <summary>The lid was slammed before the game's photograph was written.</summary>
    [Fact]
    public void A_game_whose_photograph_is_gone_is_played_once_more_and_not_again()
    {
        FillCard();
        for (var isLost = true; ; isLost = false)
        {
            PlayGame();
            Kill();
            if (isLost) File.Delete(WeddingFiles.PathOf(WeddingFiles.Photographs, Assert.Single(Job.WeddingData.danced!.photographs.gamePhotographs)));
            Enter();
            if (!isLost) break;
        }
        WaitForCard();
        Assert.Equal("Vowstep", SceneHost.Active!.Name);
        Assert.Single(SceneObject.FindAll<CardEditDragButton>());
    }

    /// <summary>The lid was slammed while the result showed, and once more before the calendar came.</summary>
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

    private static string CardFolder => WeddingFiles.PathOf(WeddingFiles.Cards, "");

    private static List<CardItemData> Album => The<GameSaveModule>().CardData.cardDataList;

    /// <summary>Ends a wedding whose card can't be written; the office shows its result.</summary>
    private void EndOnFullDisk()
    {
        Job.WeddingData.miniGameType = WeddingSaveData.Skip;
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        File.WriteAllText(CardFolder.TrimEnd('/', '\\'), "No room");
        Editor.PlayOk(null!);
        // A second end is none.
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30));
        Assert.Empty(Album);
        Assert.True(Job.WeddingPlayed && SceneObject.FindFirst<CardMakerShowControl>(includeInactive: true)!.HasCard);
        The<GameTaskManager>().HandInWedding(1);
        FileWork.WaitForAll();
    }

    private void MakeRoom()
    {
        File.Delete(CardFolder.TrimEnd('/', '\\'));
        Player.Seconds(12);
        var card = Assert.Single(Album);
        var (width, height, pixels) = PictureFile.Decode(File.ReadAllBytes(WeddingFiles.PathOf(WeddingFiles.Cards, card.cardPath)));
        Assert.Equal((1000, 750, 2), (width, height, Directory.GetFiles(CardFolder).Length));
        Assert.NotEmpty(pixels);
        Assert.Empty(Photographs);
        Assert.Empty(The<GameSaveModule>().CardData.waiting);
    }

    /// <summary>The wedding counts only with its card, so the card can't be closed before.</summary>
    [Fact]
    public void The_office_opens_while_an_old_disk_still_writes_the_card()
    {
        Job.WeddingData.miniGameType = WeddingSaveData.Skip;
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        Player.FramesForFiles = 100_000;
        Editor.PlayOk(null!);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
        var card = SceneObject.FindFirst<CardMakerShowControl>(includeInactive: true)!;
        Assert.True(card.HasCard);
        Player.Back();
        Player.Seconds(5);
        Player.Back();
        Player.Seconds(2);
        Assert.True(card.Object.ActiveInHierarchy && !Job.WeddingPlayed && !Job.MissionComplete);
        Player.FramesForFiles = 0;
        Player.Seconds(1);
        Assert.True(Job.WeddingPlayed);
        Assert.Single(Album);
        Player.Back();
        Player.Seconds(2);
        Assert.False(Alive(card));
    }

    [Fact]
    public void A_full_disk_only_delays_a_card()
    {
        EndOnFullDisk();
        MakeRoom();
    }

    [Fact]
    public void A_card_that_still_waits_for_room_is_made_again_by_the_next_run()
    {
        EndOnFullDisk();
        Kill();
        Assert.Equal(The<GameSaveModule>().CardData.waiting[0].photographs.Order(), Photographs.Select(Path.GetFileName).Order());
        MakeRoom();
    }

    /// <summary>One of two photographs of the game was never written, then the disk is full.</summary>
    [Fact]
    public void A_card_that_waits_knows_its_photographs_though_one_of_the_games_is_gone()
    {
        FillCard();
        PlayGame();
        var written = Assert.Single(Job.WeddingData.danced!.photographs.gamePhotographs);
        The<TaskRecordModel>().Change(() => Job.WeddingData.danced.photographs.gamePhotographs.Insert(0, "1.jpg"));
        Kill();
        Enter();
        WaitForCard();
        // The game's photograph always comes onto the card.
        Editor.PlayRandom(null!);
        File.WriteAllText(CardFolder.TrimEnd('/', '\\'), "No room");
        Editor.PlayOk(null!);
        Assert.True(Player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 30));
        var photographs = Assert.Single(The<GameSaveModule>().CardData.waiting).photographs;
        Assert.Contains(written, photographs);
        Assert.All(photographs, static name => Assert.True(File.Exists(WeddingFiles.PathOf(WeddingFiles.Photographs, name)), name));
    }

    [Fact]
    public void A_card_that_no_memory_was_left_for_is_drawn_later()
    {
        Dance();
        WaitForCard();
        var photographs = Job.WeddingData.danced!.photographs.m_ScreenShootList![..3];
        The<CardKeeper>().Keep(new WeddingResultData { roleName = Job.CustomerKey, taskData = Job }, null, 1, photographs);
        Player.Seconds(7);
        Assert.Equal(2, Directory.GetFiles(CardFolder).Length);
        Assert.Single(Album);
    }

    /// <summary>The lid was slammed while they were written.</summary>
    [Fact]
    public void Files_that_nobody_knows_are_gone_at_the_next_start()
    {
        Job.WeddingData.miniGameType = nameof(LumoSceneID.WeddingFlower);
        Dance();
        WaitForCard();
        Editor.PlayOk(null!);
        WaitForGame();
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
        File.WriteAllText(WeddingFiles.PathOf(WeddingFiles.Photographs, "1.jpg.new"), "Half");
        Kill();
        Player.Frames(2);
        Assert.Empty(Directory.GetFiles(CardFolder));
        Assert.Equal(Job.WeddingData.danced!.photographs.m_ScreenShootList!.Order(), Photographs.Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Photographs_that_are_gone_are_taken_anew()
    {
        Dance();
        Player.Seconds(1);
        The<TaskRecordModel>().Change(static () => Job.WeddingData.danced!.photographs.gamePhotographs.Add("1.jpg"));
        Kill();
        File.Delete(Photographs[0]);
        Enter();
        // The end of the dance isn't played again.
        var returned = Player.Platform.RealTime;
        WaitForCard();
        Assert.InRange(Player.Platform.RealTime - returned, 0, 5);
        Assert.Equal((9, 9), (Wedding.m_SceneData.textureList!.Count, Job.WeddingData.danced!.photographs.m_ScreenShootList!.Count));
        // So is the game, which brings others.
        Assert.Empty(Job.WeddingData.danced.photographs.gamePhotographs);
    }
}
