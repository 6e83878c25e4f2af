using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A card and its photographs outlive slow and full disks, kills and lost files.</summary>
public sealed class CardFilesTests : KilledWedding
{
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
        WaitForOffice();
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
        WaitForOffice();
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

    /// <summary>The next start hands it in.</summary>
    [Fact]
    public void The_office_goes_on_though_a_wedding_cant_be_handed_in()
    {
        Job.WeddingData.miniGameType = WeddingSaveData.Skip;
        Dance();
        WaitForCard();
        Editor.PlayRandom(null!);
        Editor.PlayOk(null!);
        WaitForOffice();
        The<MissionCompleteSignal>().AddListener(static () => The<TaskRecordModel>().Change(static () => throw new InvalidOperationException("Full")));
        for (var i = 0; i < 20 && SceneObject.FindFirst<WeddingResultManager>() is not null; i++)
        {
            Player.Seconds(2);
            Player.Back();
        }
        Assert.Equal((null, true, false), (SceneObject.FindFirst<WeddingResultManager>(), Job.WeddingPlayed, Job.MissionComplete));
        Kill();
        Assert.True(Job.MissionComplete);
    }

    /// <summary>Nobody may delete a file of the system; elsewhere it may be one that a virus scanner holds.</summary>
    [Fact]
    public void A_picture_that_cant_be_deleted_keeps_no_other()
    {
        var picture = WeddingFiles.PathOf(WeddingFiles.Photographs, "old.jpg");
        SafeFile.Write(picture, [1]);
        WeddingFiles.Delete(WeddingFiles.Photographs, ["/proc/version", "old.jpg"]);
        FileWork.WaitForAll();
        Assert.False(File.Exists(picture));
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
        WaitForOffice();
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
