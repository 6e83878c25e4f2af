using Engine;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game.Tests;

public sealed class BouquetTossTests : IDisposable
{
    private readonly WeddingGame _game = new(LumoSceneID.WeddingFlower);

    public void Dispose() => _game.Dispose();

    private static T Find<T>() where T : Component => SceneObject.FindFirst<T>(includeInactive: true)!;

    private static SceneObject Wreath => Find<WGFlowerPlayButton>().Object;

    private static string Catcher => SceneObject.FindFirst<WGFlowerControl>()!.m_MoveParent.GetInParents<LumoRoleEntity>()!.Object.Parent!.Name;

    /// <summary>That of the lesson closes while time isn't slow.</summary>
    private void AwaitWreath() => Assert.True(_game.Player.Until(static () => Wreath.ActiveInHierarchy && Time.Scale < 1, 10));

    private void AwaitCatch() => Assert.True(_game.Player.Until(static () => Find<WGFlowerControl>().m_MoveRoot.GetInParents<LumoRoleEntity>() is not null, 18));

    /// <summary>The wreath needs a second and a half on the first day, and is good from 28 % on.</summary>
    [Theory]
    [InlineData(0.1, "maid_")]
    [InlineData(0.6, "designer")]
    [InlineData(1.3, "designer")]
    [InlineData(null, "maid_")]
    public void Who_touches_in_time_catches_for_the_planner(double? touch, string catcher)
    {
        AwaitWreath();
        Assert.Equal(0.02f, Time.Scale);
        if (touch is { } seconds)
        {
            _game.Player.Seconds(seconds);
            _game.Player.Tap(InterfaceSpace.ToScreen(Wreath.Transform.Position));
            Assert.False(Wreath.ActiveInHierarchy);
            Assert.Equal(1, Time.Scale);
        }
        AwaitCatch();
        Assert.Equal(1, Time.Scale);
        Assert.StartsWith(catcher, Catcher);
    }

    [Theory]
    [InlineData(1366)]
    [InlineData(1024)]
    public void The_wreath_hides_no_face(int width)
    {
        _game.Player.Platform.ScreenSize = new(width, 768);
        AwaitWreath();
        var wreath = Find<WGFlowerPlayButton>().m_Line01;
        foreach (var head in Find<WGFlowerRoleControl>().Heads)
        {
            var screen = Camera.Main!.WorldToScreen(head);
            var point = wreath.Transform.ToLocal(InterfaceSpace.ToWorld(new(screen.X, screen.Y)));
            Assert.True(point.Length() > wreath.Rect.Size.X / 2, $"{point}");
        }
    }

    /// <summary>Also in a window that is hardly wider than high.</summary>
    [Theory]
    [InlineData(1366)]
    [InlineData(1024)]
    public void Praise_hides_neither_the_flowers_nor_who_has_them(int width)
    {
        _game.Player.Platform.ScreenSize = new(width, 768);
        AwaitCatch();
        var praise = SceneObject.FindFirst<WGFlowerSceneManager>()!.m_Bad;
        Assert.True(_game.Player.Until(() => praise.ActiveSelf, 2));
        _game.Player.Seconds(0.6);
        var (flowers, catcher) = (Find<WGFlowerControl>(), SceneObject.FindFirst<WGFlowerRoleControl>()!.Catcher!.Get<LumoRoleEntity>()!);
        for (; praise.ActiveSelf; _game.Player.Seconds(0.2))
            foreach (var seen in new[] { flowers.Place, catcher.Body.GetBone(LumoRoleBoneID.Head)!.Position })
            {
                var screen = Camera.Main!.WorldToScreen(seen);
                var point = praise.Transform.ToLocal(InterfaceSpace.ToWorld(new(screen.X, screen.Y)));
                Assert.False(praise.Rect!.Contains(new(point.X, point.Y)));
            }
    }

    /// <summary>Whoever it is, and also in a window that is hardly wider than high.</summary>
    [Theory]
    [InlineData(1366, 1)]
    [InlineData(1024, 1)]
    [InlineData(1024, 2)]
    public void The_bride_is_seen_beside_who_has_the_flowers_on_her_hair(int width, int chance)
    {
        _game.Player.Platform.ScreenSize = new(width, 768);
        AwaitWreath();
        Chance.Begin(chance);
        Assert.True(_game.Player.Until(static () => Find<WGFlowerControl>().petals.Count > 0, 18));
        _game.Player.Seconds(0.1);
        var bride = Find<WGFlowerRoleControl>().Bride!.Body.GetBone(LumoRoleBoneID.Head)!.Position;
        Assert.InRange(Camera.Main!.WorldToScreen(bride).X, 60, width - 60);
    }

    [Fact]
    public void The_photograph_is_there_for_the_card_whose_ok_ends_the_wedding()
    {
        var (editor, flash) = (Find<CardEditManager>(), SceneObject.FindFirst<WGFlowerSceneManager>()!.m_CardMakerControl.m_MaskImage.Object);
        Assert.True(_game.Player.Until(() => flash.ActiveSelf, 25) && _game.Player.Until(() => !flash.ActiveSelf, 5));
        WeddingGame.AssertPhotographed(SceneObject.FindFirst<WGFlowerRoleControl>()!.Catcher!.Get<LumoRoleEntity>()!);
        Assert.True(_game.Player.Until(() => editor.Object.ActiveInHierarchy, 25));
        Assert.Single(SceneObject.FindAll<CardEditDragButton>());
        editor.PlayOk(editor.m_ButtonOk);
        Assert.True(_game.IsInOffice());
    }

    /// <summary>Dark spots would be left on the lawn, in photographs that leave somebody out and behind the card.</summary>
    [Fact]
    public void Whoever_is_hidden_leaves_no_shadow()
    {
        var friend = Find<WGFlowerRoleControl>().girlList[0];
        var shadows = SceneObject.FindAll<LumoRoleShadow>().FindAll(s => s.FollowTarget?.Object.GetInParents<LumoRoleEntity>() == friend);
        Assert.Equal(3, shadows.Count);
        FaceView.SetSeen(friend, false);
        Assert.All(shadows, static s => Assert.Equal(FaceView.HiddenLayer, s.Object.Layer));
        friend.Object.SetActive(false);
        Assert.All(shadows, static s => Assert.False(s.Object.ActiveInHierarchy));
    }

    /// <summary>The wreath needs a second and a half: it would be gone by then.</summary>
    [Fact]
    public void A_pause_holds_the_wreath_and_the_slow_world_with_it()
    {
        AwaitWreath();
        _game.Player.Back();
        _game.Player.Seconds(3);
        Assert.Equal((0, true), (Time.Scale, Wreath.ActiveInHierarchy));
        _game.Player.Back();
        _game.Player.Seconds(0.9);
        Assert.Equal((0.02f, true), (Time.Scale, Wreath.ActiveInHierarchy));
        AwaitCatch();
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Whoever_leaves_as_time_is_slow_isnt_slow_on_the_way()
    {
        AwaitWreath();
        _game.Leave();
        for (var i = 0; i < 120; i++)
        {
            _game.Player.Frames(1);
            Assert.Equal(1, Time.Scale);
        }
        Assert.True(_game.IsOpenAgain());
    }

    [Fact]
    public void The_wreath_waits_without_using_memory()
    {
        AwaitWreath();
        Assert.Equal(0, _game.BytesOfWaiting());
    }

    [Fact]
    public void The_whole_toss_can_be_played_at_once()
    {
        var (people, ended) = (Find<WGFlowerRoleControl>(), 0);
        people.PlayFlower(FlowerResult.Perfect, () => ended++);
        people.PlayFlower(FlowerResult.Good, () => ended++);
        _game.Player.Seconds(3.5);
        Assert.Equal(1, ended);
        Assert.StartsWith("designer", Catcher);
    }

    [Fact]
    public void One_or_two_jump_too_early()
    {
        var people = Find<WGFlowerRoleControl>();
        var groups = Enumerable.Range(0, 60).Select(_ => people.GetJumpList()).ToList();
        Assert.All(groups, static g => Assert.Equal(g.Count, g.Distinct().Count()));
        Assert.Equal([1, 2], groups.Select(static g => g.Count).Distinct().Order());
    }
}
