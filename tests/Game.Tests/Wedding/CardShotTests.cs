using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using Lumora.Kit;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Photographs that games take for the card.</summary>
public sealed class CardShotTests : IDisposable
{
    /// <summary>The design with the most places.</summary>
    private const int SixPlaces = 8;

    private readonly HeadlessHost _player = PlayedDaysTests.Open();
    private readonly SceneObject _canvas;
    private readonly CardMakerShoot _camera;

    public CardShotTests()
    {
        var job = The<GameTaskManager>().CreateNewTaskSystem(new DaylInfo(0, [1], 0, 0), 1);
        job.WeddingData.Init();
        job.WeddingData.index_Card = 1;
        The<TaskRecordModel>().CurSelectTask = job;
        _canvas = Ui.Canvas(new SceneObject("Game"), order: 5);
        _camera = _canvas.Add<CardMakerShoot>(static s => s.m_CameraShot = new SceneObject("Camera").Add<Camera>());
    }

    public void Dispose() => _player.Dispose();

    private Image Flash() => Ui.Group(_canvas, "Flash").Add<Image>();

    [Fact]
    public void A_games_shots_come_to_the_editor_in_its_screen()
    {
        var editor = CardEditManager.Make(_canvas);
        editor.LoadRightCard("Mia-Leo");
        editor.SetDanceState();
        editor.PlayList([.. Enumerable.Range(0, 3).Select(static _ => new Texture(40, 30))]);
        editor.PlayRandom(editor.m_ButtonRandom);
        editor.ClearNoUsedTexture();
        editor.Object.SetActive(false);

        var game = Ui.Group(_canvas, "Cards").Add<WGCardMakerControl>(c => (c.m_ShootControl, c.m_MaskImage) = (_camera, Flash()));
        game.SetCardEdit(editor);
        // Even of somebody who stays hidden: the card needs one.
        game.IsMomentGood = static () => false;
        _player.Frames(1);
        game.StartRoutine(game.Play());
        game.StartRoutine(game.Play());
        _player.Seconds(4);
        editor.SetGameState();
        game.ShowEditManager();
        _player.Seconds(1);
        var shot = Assert.Single(SceneObject.FindAll<CardEditDragButton>()).EditTexture!;
        Assert.Equal(440f / 500, (float)shot.Width / shot.Height, 0.01);
        Assert.True(editor.m_ButtonOk.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_shutter_fills_the_card_by_itself()
    {
        var maker = _canvas.Add<CardMakerControl>(c =>
        {
            (c.m_ShootControl, c.m_MaskImage, c.m_CardMoveRoot, c.m_CardLoadRoot) = (_camera, Flash(), Ui.Group(_canvas, "Move"), Ui.Group(_canvas, "Card"));
            c.m_ScaleParent = Ui.Group(_canvas, "Flying");
            c.m_ShowImage = Ui.Group(c.m_ScaleParent, "Shot").Add<TextureImage>();
            c.m_ButtonShoot = Ui.Round(_canvas, "Shoot", "round-mint", "ok", 0, 0);
            var number = Ui.Label(_canvas, "", 0, 0, 40, 40, 20);
            c.m_CardNumber = number.Object.Add<CardMakerNumber>(n => n.m_Text = number);
        });
        maker.Init();
        maker.ShowShootButton();
        var counts = new List<string>();
        while (!maker.CardItem.IsFinished)
        {
            counts.Add(maker.m_CardNumber.m_Text.Content);
            _player.Seconds(0.5);
            maker.m_ButtonShoot.OnButtonClick();
            maker.m_ButtonShoot.OnButtonClick();
            _player.Seconds(2);
        }
        Assert.Equal(["3", "2", "1"], counts);
        maker.Play(maker.m_ButtonShoot);
        Assert.False(maker.m_CardNumber.Object.ActiveInHierarchy || maker.m_ButtonShoot.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_card_gets_the_photographs_that_it_lacks_one_after_the_other()
    {
        var number = Ui.Label(_canvas, "", 0, 0, 40, 40, 20);
        var maker = _canvas.Add<WGPhotoMakerControl>(m =>
        {
            (m.m_ShootControl, m.m_ShootCamera, m.m_MaskImage) = (_camera, _camera.m_CameraShot!, Flash());
            (m.m_CardMoveRoot, m.m_CardLoadRoot, m.m_ShowRoot, m.m_ScreenMask) =
                (Ui.Group(_canvas, "Move"), Ui.Group(_canvas, "Card"), Ui.Group(_canvas, "Large"), Ui.Group(_canvas, "Shade"));
            m.m_ScaleParent = Ui.Group(_canvas, "Flying");
            m.m_ShowImage = Ui.Group(m.m_ScaleParent, "Shot").Add<TextureImage>();
            (m.m_ButtonShoot, m.m_ShowButton, m.m_HideButton) =
                (Ui.Round(_canvas, "Shoot", "round-mint", "ok", 0, 0), Ui.Round(_canvas, "Show", "round-mint", "ok", 0, 0), Ui.Round(_canvas, "Hide", "round-mint", "ok", 0, 0));
            m.m_CardEditControl = _canvas.Add<CardEditControl>(c => c.numberTemplates = number.Object.Add<WGCardNumber>(n => n.m_Text = number));
        });
        var card = CardMakerItem.Create(SixPlaces, _canvas);
        for (var i = 0; i < card.SlotCount; i++) card.SetSprite(i, new Texture(4, 4));
        _player.Frames(1);
        maker.SetCardItem(card);
        maker.SetPhotoType(PhotoType.Friends);
        Assert.Equal(["1", "2", "3", "4"], card.Object.GetAllInChildren<WGCardNumber>().Select(static n => n.m_Text.Content));

        var finished = 0;
        maker.OnFinishAction = () => finished++;
        for (var left = 4; left > 0; left--)
        {
            Assert.Equal((left, 0), (card.GetNeedCount(), finished));
            maker.Play(maker.m_ButtonShoot);
            maker.Play(maker.m_ButtonShoot);
            _player.Seconds(2);
        }
        Assert.Equal((0, 1), (card.GetNeedCount(), finished));

        Assert.False(maker.BackHideCard());
        maker.ShowCard();
        _player.Seconds(1);
        Assert.True(maker.BackHideCard());
        _player.Seconds(1);
        Assert.False(maker.BackHideCard() || maker.m_ScreenMask.ActiveSelf);
        maker.Clear();
        Assert.Equal(4, card.GetNeedCount());
    }

    [Theory]
    [InlineData(1000, 500, 520, 270)]
    [InlineData(300, 600, 220, 420)]
    public void A_frame_fits_its_picture(int width, int height, float frameWidth, float frameHeight)
    {
        var frame = Ui.Group(_canvas, "Frame");
        var item = frame.Add<CardMakerBgItem>(i => (i.m_BgRectTransfrom, i.rawImage) = (frame, Ui.Place(_canvas, "Picture", 0, 0, 10, 10).Add<TextureImage>()));
        item.rawImage.Source = new Texture(width, height);
        item.SuitSize();
        Assert.Equal(new Vector2(frameWidth, frameHeight), frame.Rect!.Size);
    }
}
