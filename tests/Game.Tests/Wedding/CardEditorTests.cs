using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Kit;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>A card is filled with fingers.</summary>
public sealed class CardEditorTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open(seed: 1);
    private readonly List<Texture> _photographs = [.. Enumerable.Range(0, 9).Select(static _ => new Texture(40, 30))];
    private readonly CardEditManager _editor;
    private int _finished;

    public CardEditorTests()
    {
        var job = The<GameTaskManager>().CreateNewTaskSystem(new DaylInfo(0, [1], 0, 0), 1);
        job.WeddingData.Init();
        The<TaskRecordModel>().CurSelectTask = job;
        _editor = CardEditManager.Make(Ui.Canvas(new SceneObject("Room"), order: 5));
        _editor.LoadRightCard("Mia-Leo");
        _editor.SetDanceState();
        _editor.PlayList(_photographs);
        _editor.OnOKAction = () => _finished++;
        _player.Seconds(2);
    }

    public void Dispose() => _player.Dispose();

    private List<CardEditDragButton> Waiting => SceneObject.FindAll<CardEditDragButton>();

    private CardEditCardItem Card => _editor.m_EditCardItem;

    private bool IsOkShown => _editor.m_ButtonOk.Object.ActiveInHierarchy;

    private Vector2 Place(int index) => InterfaceSpace.ToScreen(_editor.CardItem.GetImage(index)!.Transform.Position);

    private static Vector2 At(Component o) => InterfaceSpace.ToScreen(o.Transform.Position);

    private void Drag(Vector2 from, Vector2 to)
    {
        _player.Drag(from, to, 15);
        _player.Seconds(1);
    }

    private void Tap(Vector2 at)
    {
        _player.Tap(at);
        _player.Seconds(1);
    }

    [Theory]
    [InlineData(60, 40)]
    [InlineData(40, 60)]
    public void A_games_photograph_is_offered_whole(int width, int height)
    {
        _editor.SetGameState();
        _editor.LoadLeftCard([new Texture(width, height)]);
        _player.Seconds(1);
        var print = Assert.Single(Waiting);
        Assert.Equal(new Vector2(width, height) / 60, print.PrintSize / print.m_Size);
    }

    [Fact]
    public void Photographs_are_dragged_and_tapped_onto_the_card_and_back()
    {
        Drag(At(Waiting[2]), Place(1));
        Assert.Equal(_photographs[2], Card.GetTexture(1));
        Assert.True(Waiting[2].IsUsed);
        // Beside everything it flies home, and an empty cell can't be dragged.
        Drag(At(Waiting[0]), new Vector2(1340, 40));
        Drag(At(Waiting[2]), Place(0) with { Y = At(Waiting[2]).Y });
        Assert.Equal((_photographs[0], null), (Waiting[0].EditTexture, Card.GetTexture(0)));

        Tap(At(Waiting[0]));
        Assert.Equal(_photographs[0], Card.GetTexture(0));
        Assert.False(IsOkShown);
        Tap(At(Waiting[1]));
        Assert.True(IsOkShown);

        // On the card two change places.
        Drag(Place(0), Place(1));
        Assert.Equal([_photographs[2], _photographs[0], _photographs[1]], Card.GetTextureList());

        // What is tapped on a full card goes home, and the next one takes its place.
        Tap(Place(0));
        Assert.Equal((null, _photographs[2]), (Card.GetTexture(0), Waiting[2].EditTexture));
        Assert.False(IsOkShown);
        Tap(At(Waiting[3]));
        Assert.Equal([_photographs[3], _photographs[0], _photographs[1]], Card.GetTextureList());

        // Tapped in the list, it changes places with one after the other.
        Tap(At(Waiting[4]));
        Tap(At(Waiting[5]));
        Assert.Equal([_photographs[3], _photographs[4], _photographs[5]], Card.GetTextureList());

        Drag(Place(1), At(Waiting[0]));
        Assert.Equal((null, _photographs[4]), (Card.GetTexture(1), Waiting[0].EditTexture));
        Assert.False(IsOkShown);
    }

    [Fact]
    public void What_is_dropped_a_little_beside_a_place_falls_into_it()
    {
        Drag(At(Waiting[1]), InterfaceSpace.ToScreen(_editor.CardItem.Transform.ToWorld(new(0, -390, 0))));
        Assert.Equal([null, null, null], Card.GetTextureList());
        Drag(At(Waiting[0]), At(_editor.CardItem.m_SignatureList[0]));
        Assert.Equal([_photographs[0], null, null], Card.GetTextureList());
    }

    [Fact]
    public void Dragged_photographs_lie_over_the_card_and_are_home_again()
    {
        var print = Waiting[2].m_DragTrans!;
        var (home, ways) = (print.Parent, new List<SceneObject?>());
        _player.Drag(At(Waiting[2]), () =>
        {
            ways.Add(print.Parent);
            return Place(1);
        }, frames: 10, most: 2);
        _player.Seconds(1);
        Assert.Equal([home, _editor.m_DragRoot], ways);
        Assert.Equal((home, _photographs[2]), (print.Parent, Card.GetTexture(1)));
    }

    /// <param name="kept">What lay on the card when the game was closed.</param>
    [Theory]
    [InlineData()]
    [InlineData(1, -1, -1)]
    [InlineData(7, 0, 6)]
    public void A_child_fills_the_card_and_finishes_once(params int[] kept)
    {
        _editor.BringBack([.. kept]);
        _editor.PlayDanceGuide();
        _player.Frames(1);
        Assert.DoesNotContain(Waiting, w => w.IsUsed && w.Transform.Position == _editor.m_GuideControl.Transform.Position);
        var child = new Child(_player, 1);
        for (var i = 0; i < 12 && _finished == 0; i++) child.Follow();
        Assert.Equal(1, _finished);
        _editor.m_ButtonOk.OnButtonClick();
        Assert.Equal(1, _finished);
    }

    /// <summary>At later weddings, which begin without a hand.</summary>
    [Fact]
    public void A_hand_leads_who_hesitates_to_a_full_card()
    {
        The<GameRoleStateModel>().IsFtueFinished = true;
        Assert.True(_player.Until(static () => SceneObject.FindAll<DragGuideControl>().Exists(static g => g.ShowingGuide), 8));
        for (var i = 0; i < 12 && _finished == 0; i++)
        {
            var (thing, target) = SceneObject.FindFirst<NextStepGuide>()!.NextHint;
            if (thing is null) Tap(InterfaceSpace.ToScreen(target!.Transform.Position));
            else Drag(thing.Grip, thing.Goal!.Value);
        }
        Assert.Equal((1, -1), (_finished, Card.FirstEmpty));
    }

    /// <summary>A wedding must never end at its card.</summary>
    [Fact]
    public void Too_few_photographs_are_enough()
    {
        _editor.PlayList([]);
        Assert.True(IsOkShown);
        _editor.PlayList(_photographs[..1]);
        Assert.False(IsOkShown);
        _player.Seconds(1);
        Tap(At(Waiting[0]));
        Assert.True(IsOkShown);
    }

    [Fact]
    public void The_dice_deals_every_photograph_once()
    {
        for (var i = 0; i < 3; i++) _editor.PlayRandom(_editor.m_ButtonRandom);
        Assert.True(IsOkShown);
        Assert.Equal(_photographs.ToHashSet(), Waiting.Select(static w => w.EditTexture).Concat(Card.GetTextureList()).OfType<Texture>().ToHashSet());
        Assert.Equal(3, Waiting.Count(static w => w.IsUsed));

        _editor.ClearNoUsedTexture();
        var (before, shot) = (Card.GetTextureList(), new Texture(40, 30));
        _editor.SetGameState();
        _editor.LoadLeftCard([shot]);
        _player.Seconds(1);
        _editor.PlayRandom(_editor.m_ButtonRandom);
        Assert.Contains(shot, Card.GetTextureList());
        Assert.Equal(before.Append(shot).ToHashSet(), Card.GetTextureList().Append(Assert.Single(Waiting).EditTexture).ToHashSet());
    }

    /// <summary>Three of nine: by chance alone, this would fail.</summary>
    [Fact]
    public void The_dice_leaves_what_the_player_has_laid_and_lays_the_kiss_into_the_largest_place()
    {
        _editor.Kiss = _photographs[8];
        Drag(At(Waiting[2]), Place(1));
        for (var i = 0; i < 5; i++)
        {
            _editor.PlayRandom(_editor.m_ButtonRandom);
            Assert.Equal((_photographs[8], _photographs[2]), (Card.GetTexture(0), Card.GetTexture(1)));
        }
        _editor.ClearNoUsedTexture();
        _editor.SetGameState();
        _editor.LoadLeftCard([new Texture(40, 30)]);
        for (var i = 0; i < 5; i++)
        {
            _editor.PlayRandom(_editor.m_ButtonRandom);
            Assert.Empty(new[] { _photographs[2], _photographs[8] }.Except(Card.GetTextureList()));
        }
    }

    [Fact]
    public void In_a_single_place_every_throw_of_the_dice_brings_another_photograph()
    {
        _editor.Kiss = _photographs[8];
        for (var i = 0; i < 2; i++) Drag(At(Waiting[i]), Place(i));
        var seen = Enumerable.Range(0, 4).Select(_ =>
        {
            _editor.PlayRandom(_editor.m_ButtonRandom);
            return Card.GetTexture(2);
        }).ToList();
        Assert.Equal(_photographs[8], seen[0]);
        Assert.All(seen.Zip(seen.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
    }

    /// <param name="own">So many photographs lie there by hand.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void Every_throw_of_the_dice_changes_the_card(int own)
    {
        _editor.Kiss = _photographs[8];
        for (var i = 0; i < own; i++) Drag(At(Waiting[i]), Place(i));
        for (var i = 0; i < 6; i++)
        {
            var before = Card.GetTextureList();
            _editor.PlayRandom(_editor.m_ButtonRandom);
            Assert.NotEqual(before, Card.GetTextureList());
        }
    }

    /// <summary>Two of each: the dice has six to choose from for three places.</summary>
    [Fact]
    public void The_dice_avoids_photographs_that_look_alike()
    {
        List<Texture> pairs = [.. Enumerable.Range(0, 6).Select(static i => new Texture(40, 30, [.. Enumerable.Repeat((byte)(i / 2 * 100 + i % 2), 40 * 30 * 4)]))];
        _editor.PlayList(pairs);
        for (var i = 0; i < 5; i++)
        {
            _editor.PlayRandom(_editor.m_ButtonRandom);
            Assert.Equal([0, 1, 2], Card.GetTextureList().Select(p => pairs.IndexOf(p!) / 2).Order());
        }
    }

    /// <summary>A photograph was tapped, to change places with another one, and then the game began: its list knows nothing of that photograph.</summary>
    [Fact]
    public void Nothing_vanishes_from_a_card_when_its_list_is_a_new_one()
    {
        _editor.PlayRandom(_editor.m_ButtonRandom);
        _player.Seconds(1);
        Tap(At(Waiting.Find(static w => !w.IsUsed)!));
        _editor.ClearNoUsedTexture();
        _editor.SetGameState();
        _editor.LoadLeftCard([new Texture(40, 30)]);
        _player.Seconds(1);
        Tap(Place(0));
        Assert.DoesNotContain(null, Card.GetTextureList());
    }

    [Fact]
    public async Task The_finished_card_is_two_whole_pictures_or_none()
    {
        _editor.PlayRandom(_editor.m_ButtonRandom);
        var saving = _editor.SaveTexture();
        // The dice's photographs were still on their way.
        Assert.All(Card.Items, static i => Assert.True(i.m_RawIamge.Object.ActiveInHierarchy));
        FileWork.WaitForAll();
        var files = (await saving)!;
        var sizes = new[] { files.First!, files.Second! }.Select(static name =>
        {
            var (width, height, _) = PictureFile.Decode(File.ReadAllBytes(WeddingFiles.PathOf(WeddingFiles.Cards, name)));
            return (width, height);
        });
        Assert.Equal([(500, 375), (1000, 750)], sizes);

        Directory.Delete(WeddingFiles.PathOf(WeddingFiles.Cards, ""), recursive: true);
        File.WriteAllText(Path.Combine(Host.Settings.DataFolder, WeddingFiles.Cards), "in the way");
        saving = _editor.SaveTexture();
        FileWork.WaitForAll();
        Assert.True(saving.IsFaulted);
    }
}
