using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class CakeSmashTests : IDisposable
{
    private readonly WeddingGame _game = new(LumoSceneID.WeddingGuessing);

    public void Dispose() => _game.Dispose();

    private static WGGuessingSceneManager Manager => SceneObject.FindFirst<WGGuessingSceneManager>()!;

    private static Image Flash => Manager.m_CardMakerControl.m_MaskImage;

    private static float CreamOn(SceneObject mask) => mask.GetInChildren<SkinnedRenderer>(includeInactive: true)!.Material!.Color.A;

    private void Choose(WGGuessingType hand)
    {
        _game.Player.Seconds(0.6);
        var button = Manager.m_ButtonRoot.GetAllInChildren<WGGuessingItemButtom>().Find(b => b.ButtonData == hand)!;
        _game.Player.Tap(InterfaceSpace.ToScreen(button.Transform.Position));
    }

    private void Await(Func<bool> test) => Assert.True(_game.Player.Until(test, 20));

    /// <summary>Also when nobody has designed it and it came by chance.</summary>
    [Fact]
    public void The_cake_on_the_counter_is_that_of_the_wedding()
    {
        var looks = SceneObject.FindAll<WeddingCakeControl>(includeInactive: true)
            .ConvertAll(static c => c.Object.GetAllInChildren<Renderer>(includeInactive: true).ConvertAll(static r => r.Material!.Texture));
        Assert.Equal(2, looks.Count);
        Assert.Equal(looks[0], looks[1]);
    }

    [Fact]
    public void Hands_wait_without_using_memory()
    {
        _game.Player.Seconds(4);
        Assert.Equal(0, _game.BytesOfWaiting());
    }

    [Fact]
    public void Both_go_on_moving_however_long_a_choice_takes()
    {
        _game.Player.Seconds(20);
        Assert.All(Manager.m_RoleControl.Couple, static p => Assert.True(p.Animation.animator.CurrentState!.Clip.Loops));
    }

    /// <summary>Winners over losers.</summary>
    [Theory]
    [InlineData(WGGuessingType.Scissors, WGGuessingType.Paper)]
    [InlineData(WGGuessingType.Paper, WGGuessingType.Rock)]
    [InlineData(WGGuessingType.Rock, WGGuessingType.Scissors)]
    public void Each_hand_beats_one_other(WGGuessingType winner, WGGuessingType loser)
    {
        Assert.Equal(WGGuessingResult.Left, WGGuessingSceneManager.GetResult(winner, loser));
        Assert.Equal(WGGuessingResult.Right, WGGuessingSceneManager.GetResult(loser, winner));
        Assert.Equal(WGGuessingResult.Draw, WGGuessingSceneManager.GetResult(winner, winner));
    }

    /// <summary>Whatever the groom shows.</summary>
    [Theory]
    [InlineData(WGGuessingType.Rock)]
    [InlineData(WGGuessingType.Paper)]
    [InlineData(WGGuessingType.Scissors)]
    public void Who_loses_has_cream_on_the_photograph_and_none_in_the_office(WGGuessingType hand)
    {
        Choose(hand);
        var (groom, people) = (Manager.m_ButtonRandom, Manager.m_RoleControl);
        Await(() => groom.Object.ActiveSelf);
        Await(() => !groom.Object.ActiveSelf);
        var shown = (WGGuessingType)groom.m_SpriteArray.IndexOf(groom.m_Icon.Sprite!);
        var result = WGGuessingSceneManager.GetResult(shown, hand);
        Await(static () => Flash.Object.ActiveSelf);
        Await(static () => !Flash.Object.ActiveSelf);
        Assert.All(people.Couple, WeddingGame.AssertPhotographed);
        Assert.Equal(result == WGGuessingResult.Left ? 1 : 0, CreamOn(people.m_GirlMask));
        Assert.Equal(result == WGGuessingResult.Right ? 1 : 0, CreamOn(people.m_BoyMask));

        var editor = SceneObject.FindFirst<CardEditManager>(includeInactive: true)!;
        Await(() => editor.Object.ActiveInHierarchy);
        Assert.Single(SceneObject.FindAll<CardEditDragButton>());
        Assert.Equal([0, 0], [CreamOn(people.m_GirlMask), CreamOn(people.m_BoyMask)]);
        editor.PlayOk(editor.m_ButtonOk);
        Assert.True(_game.IsInOffice());
    }

    /// <summary>Before a choice, while the groom's hand rolls, with the cake in the air, and on a smeared face.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(1.5)]
    [InlineData(6.2)]
    [InlineData(7.6)]
    public void Whoever_leaves_can_play_the_wedding_again_and_has_nothing_on_their_face(double? seconds)
    {
        if (seconds is { } played)
        {
            Choose(WGGuessingType.Rock);
            _game.Player.Seconds(played);
        }
        _game.Leave();
        Assert.True(_game.IsOpenAgain());
        Assert.DoesNotContain(SceneObject.FindAll<SkinnedRenderer>(includeInactive: true), static r => r.Object.Name == "Cream");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_the_first_wedding_who_waits_is_shown_a_hand_once_in_a_life(bool isFtueFinished)
    {
        var state = The<GameRoleStateModel>();
        state.IsFtueFinished = isFtueFinished;
        Assert.Equal(isFtueFinished, _game.Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 3));
        Assert.Equal(isFtueFinished, state.IsGuessingGuided);
    }

    [Fact]
    public void Whoever_knows_the_game_and_hesitates_is_shown_a_hand_all_the_same()
    {
        var state = The<GameRoleStateModel>();
        (state.IsFtueFinished, state.IsGuessingGuided) = (true, true);
        Assert.True(_game.Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 12));
    }
}
