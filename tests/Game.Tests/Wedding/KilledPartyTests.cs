/*
 * Brings a wedding to some point, kills the game, enters again and compares what was kept. The
 * steps come from KilledWedding: EnterGame dances if no dance is recorded and otherwise goes on
 * from the recorded one, while FillCard and PlayGame lead through the flower game to the card.
 * Buttons are pressed by calling their handlers, without taps on the screen. Job, Wedding and
 * Editor are looked up at each use, so they can be read again after a kill; what is compared
 * across one is held as copies, indices or text.
 */
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The games after a dance, killed: each goes on with what was chosen, and is played once.</summary>
public sealed class KilledPartyTests : KilledWedding
{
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
        // Being there isn't enough: the pose button must also have risen above -5. The question is
        // looked for only six seconds later, so that it has had time to turn up if it were asked
        // again.
        Assert.True(Player.Until(static () => SceneObject.FindFirst<WGPhotoItemButton>() is { Transform.Position.Y: > -5 }, 20));
        Player.Seconds(6);
        Assert.Null(SceneObject.FindFirst<PhotoSelectTypeItem>());
        var pose = SceneObject.FindAll<WGPhotoItemButton>()[1];
        Assert.Equal(PhotoType.Friends, WGPhotoConfig.KindOf(pose.ButtonData!.type));
        pose.OnButtonClick();
        // Half a second is all that lies between the click and the kill, so the pose has to be
        // recorded by then for the next entry to reach the card without another click.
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
        // ToList makes a copy. Comparing with the list itself would prove nothing where the game
        // changes it in place.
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
        // Nobody clicks in these twenty seconds. Had the old hands survived the visit to the
        // office, the game could have gone on to the card by itself.
        Player.Seconds(20);
        Assert.False(Editor.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Caught_flowers_stay_caught()
    {
        EnterGame(LumoSceneID.WeddingFlower);
        // The click is given once time runs slower than normal, and after the kill m_Good has to
        // show without a second one.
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
        // Taken before PlayOk, which leads away from the card. The game that follows is then known
        // by its scene's name, the first for which WeddingSigns has a picture.
        var picture = Editor.next.picture.Sprite;
        Editor.PlayOk(null!);
        Assert.True(Player.Until(static () => WeddingSigns.OfGame(SceneHost.Active!.Name) is not null, 20));
        Assert.Same(Resources.Load<Sprite>(WeddingSigns.OfGame(SceneHost.Active!.Name)!), picture);
        Player.Seconds(2);

        Kill();
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => SceneObject.FindFirst<WeddingTimeButton>() is { wayBack.badge.ActiveSelf: true }, 20));
        // The active scene is the map now, so the game's name comes from the recorded dance.
        Assert.Same(Resources.Load<Sprite>(WeddingSigns.OfGame(Job.WeddingData.danced!.game)!), SceneObject.FindFirst<WeddingTimeButton>()!.wayBack.picture.Sprite);
    }

    /// <summary>It costs the photograph, never the wedding.</summary>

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
        // A null in the list is an empty place on the card, so the photographs taken before the
        // kill must all have come back.
        Assert.DoesNotContain(null, Editor.m_EditCardItem.GetTextureList());
        Editor.m_ButtonOk.OnButtonClick();
        WaitForOffice();
        Assert.True(Job.WeddingPlayed);
        Assert.Single(The<GameSaveModule>().CardData.cardDataList);
        The<GameTaskManager>().HandInWedding(1);
        // Files are handled in the background, so the folder is read only when that work is done.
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
        // Textures are different objects after a kill, so the one pushed off the card is
        // remembered by its index in textureList, and the game's shot by its place on the card.
        var (shot, pushedOff) = (Editor.Offered[0], Wedding.m_SceneData.textureList!.IndexOf(Assert.Single(SceneObject.FindAll<CardEditDragButton>()).EditTexture!));
        var (card, place) = (Card(), Editor.m_EditCardItem.GetTextureList().IndexOf(shot));
        // Lets the photograph reach the disk before the kill, since this test is about where it
        // lies and not about losing it.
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
        // The first round deletes the photograph, and the PlayGame of the second proves that the
        // game is offered again. The second round keeps its photograph and leaves the loop after
        // Enter, so the card must follow without a third game.
        for (var isLost = true; ; isLost = false)
        {
            PlayGame();
            Kill();
            // Done after the kill, so that no running game can write the file again. The record
            // still names the photograph though the file is gone.
            if (isLost) File.Delete(WeddingFiles.PathOf(WeddingFiles.Photographs, Assert.Single(Job.WeddingData.danced!.photographs.gamePhotographs)));
            Enter();
            if (!isLost) break;
        }
        WaitForCard();
        Assert.Equal("Vowstep", SceneHost.Active!.Name);
        Assert.Single(SceneObject.FindAll<CardEditDragButton>());
    }
}
