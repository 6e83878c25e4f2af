using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The make-up room, used by its buttons, with the people and pictures that the game ships.</summary>
public sealed class MakeupTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open(seed: 3);
    private readonly TaskSystem _job;

    public MakeupTests()
    {
        _job = The<TaskRecordModel>().CurTaskSystems[1];
        The<TaskRecordModel>().CurSelectTask = _job;
    }

    public void Dispose() => _player.Dispose();

    private static GameCoupleControl Couple => The<GameCoupleControl>();

    private static GameMakeupPopupView? Panel => SceneObject.FindFirst<GameMakeupPopupView>();

    private static bool IsOpen => Panel is not null && LumoMainController.Instance.TouchEnable;

    private MakeupRoleData Stored(GameRoleID role) =>
        The<IGameDB>().LoadState<TaskRecordData>()!.CurTaskSystems.Find(j => j.CustomerKey == _job.CustomerKey)!.GetRole(role)!.MakeUpData;

    private void Enter(params TaskItem[] tasks)
    {
        (_job.TaskItemsList, The<TaskRecordModel>().CurStartTaskItem) = ([.. tasks], tasks.FirstOrDefault());
        LumoMainController.EnterScene(LumoSceneID.MakeUp);
        Assert.True(_player.Until(static () => IsOpen));
    }

    private static TaskItem Wish(TaskType type, params string[] wishes) =>
        new(type, [.. wishes.Select(static w => new TaskTargetItem { TargetItem = w, IconName = "UI/mu/mu_girl_lipstick" })]);

    private void Press<T>(Predicate<T> which) where T : LumoUINormalButton =>
        SceneObject.FindAll<T>().Find(b => b.Object.ActiveInHierarchy && which(b))!.OnButtonClick();

    private void Choose(GameMakeupCategory category)
    {
        Press<MakeupCategoryButton>(b => b.CategoryData.Category == category);
        _player.Seconds(1);
        Assert.True(_player.Until(static () => IsOpen));
    }

    private void Pick(GameMakeupCategory category, int index) =>
        Press<MakeupItemButton>(b => b.ItemData.category == category && b.ItemData.index == index);

    private static Texture? Lips => Couple.Girl!.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.GetTexture("_LayerTex1");

    private static Texture? Lipstick(int index) => Resources.Load<Texture>($"texture/lipstick/lipstick_{index:000}");

    [Fact]
    public void What_is_picked_is_stored_before_the_task_hears_of_it_and_is_worn_when_the_brush_has_gone()
    {
        var task = Wish(TaskType.BeautyArtist, "Lipstick");
        Enter(task);
        Choose(GameMakeupCategory.Lipstick);
        var stored = 0;
        The<UseItemSignal>().AddListener((_, _) => stored = Stored(GameRoleID.Girl).GetItemData(GameMakeupCategory.Lipstick)!.index);
        Pick(GameMakeupCategory.Lipstick, 4);
        Assert.Equal((4, true, false), (stored, task.TaskTargetItems[0].Complete, task.TaskCompleteState));
        _player.Seconds(0.4);
        Assert.NotSame(Lipstick(4), Lips);
        // The next one doesn't wait for the brush.
        Pick(GameMakeupCategory.Lipstick, 5);
        _player.Seconds(1.2);
        Assert.Same(Lipstick(5), Lips);

        Pick(GameMakeupCategory.Lipstick, 7);
        _player.Frames(5);
        Press<GameUIScaleButton>(static b => b.ButtonKey == "dressupClose");
        Assert.True(task.TaskCompleteState);
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.Same(Lipstick(7), Lips);
        Assert.Equal(7, Stored(GameRoleID.Girl).GetItemData(GameMakeupCategory.Lipstick)!.index);
    }

    [Fact]
    public void New_hair_leaves_the_wedding_clothes_alone_and_the_bathrobe_stays_in_the_room()
    {
        var clothes = _job.GetRole(GameRoleID.Boy)!.CharacterDressDatas.ToArray();
        Enter(Wish(TaskType.BeautyArtist_boy, "HairBoy"));
        var groom = Couple.Boy!;
        Press<GameDressupItemButton>(static b => !b.IsSelect);
        _player.Seconds(1);
        var hair = Assert.Single(groom.Dress.GetDressIdsByCategory("hair"));
        Assert.Equal([hair], _job.GetRole(GameRoleID.Boy)!.CharacterHairDatas);
        Assert.Equal(clothes.Order(), _job.GetRole(GameRoleID.Boy)!.CharacterDressDatas.Order());
        Assert.True(_job.TaskItemsList[0].TaskTargetItems[0].Complete);
        LumoMainController.EnterScene(LumoSceneID.Map);
        _player.Seconds(3);
        Assert.Null(groom.Dress.GetDressObject("spa_bathrobe_boy"));
        Assert.All(groom.Dress.GetAllDressItems(), static s => Assert.True(s.IsActive));
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(1.6)]
    [InlineData(6)]
    public void Back_leads_out_at_every_moment(double seconds)
    {
        (_job.TaskItemsList, The<TaskRecordModel>().CurStartTaskItem) = ([], null);
        LumoMainController.EnterScene(LumoSceneID.MakeUp);
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "MakeUp" && LumoMainController.Instance.TouchEnable));
        _player.Seconds(seconds);
        for (var i = 0; i < 3 && SceneHost.Active!.Name == "MakeUp"; i++)
        {
            _player.Back();
            _player.Seconds(5);
        }
        Assert.Equal("Map", SceneHost.Active!.Name);
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void A_drag_turns_and_a_tap_on_face_or_person_changes_over()
    {
        Enter();
        _player.Drag(new Vector2(200, 300), new Vector2(330, 300));
        Assert.NotEqual(Quaternion.Identity, Couple.Girl!.Transform.LocalRotation);
        _player.Seconds(1);
        Assert.Equal(RoleGender.Female, Panel!._curRoleGender);
        Press<RoleTab>(static b => b.ButtonKey == "boy");
        _player.Seconds(1);
        Assert.True(_player.Until(static () => IsOpen && Panel!._curRoleGender == RoleGender.Male));
        Assert.Equal((Couple.Boy, Quaternion.Identity), (The<LumoRoleControl>().CurRole, Couple.Girl!.Transform.LocalRotation));
        _player.Back();
        Assert.True(_player.Until(static () => Panel is null && SceneObject.FindAll<RoleTab>().Count(static t => t.Object.ActiveInHierarchy) == 2));
        _player.Tap(Seen(Couple.Girl!));
        Assert.True(_player.Until(static () => Panel is { _curRoleGender: RoleGender.Female }));
    }

    /// <summary>The camera flies, their panel isn't there, or slides in.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.5)]
    [InlineData(1)]
    [InlineData(1.3)]
    public void Hair_that_is_tapped_before_the_other_one_is_near_is_put_on_then(double seconds)
    {
        Enter();
        var places = SceneObject.FindAll<GameDressupItemButton>().Select(static b => Child.Middle(b.Object)).Take(2).ToArray();
        var groom = Couple.Boy!;
        var before = groom.Dress.GetDressIdsByCategory("hair")[0];
        _player.Tap(Child.Middle(Panel!._boyHideButton.Object));
        _player.Seconds(seconds);
        _player.Tap(places[before.Contains("_001_") ? 1 : 0]);
        Assert.True(_player.Until(() => groom.Dress.GetDressIdsByCategory("hair")[0] != before, 4));
    }

    private static Vector2 Seen(LumoRoleEntity person)
    {
        var place = Camera.Main!.WorldToScreen(person.Body.GetBone(LumoRoleBoneID.Head)!.Position);
        return new Vector2(place.X, place.Y);
    }

    [Fact]
    public void Who_has_tried_enough_is_pointed_once_at_the_other_one_and_a_wish_that_comes_true_is_praised()
    {
        Enter(Wish(TaskType.BeautyArtist_boy, "Moustache"));
        var hands = new List<FtueSubStep>();
        The<FTUEGuideSignal>().AddListener(hands.Add);
        var clips = new List<string>();
        Couple.Boy!.Animation.OnPlayAnimation += c => clips.Add(c.AnimName);
        foreach (var (category, index, reaction) in ((GameMakeupCategory, int, string)[])
            [(GameMakeupCategory.Eyebrow, 4, "face_stop"), (GameMakeupCategory.Moustache, 2, "face_tickle face_nod")])
        {
            Choose(category);
            clips.Clear();
            Pick(category, index);
            _player.Seconds(2.5);
            Assert.Equal(reaction, string.Join(" ", clips.Where(static c => c != "face_standby")));
        }
        Assert.Equal([FtueSubStep.FtueSub_makeup_girlLabel], hands.Where(static h => h != FtueSubStep.Non));
        Assert.True(Couple.Boy.Dress.ItemIsDressed("boy_moustache_002"));
    }

    [Theory]
    [InlineData(GameMakeupCategory.Beard, 2)]
    [InlineData(GameMakeupCategory.Beard, 4)]
    [InlineData(GameMakeupCategory.Eyebrow, 3)]
    public void Brushes_touch_what_they_paint_however_the_head_moves(GameMakeupCategory category, int index)
    {
        Enter(Wish(TaskType.BeautyArtist_boy, "Beard"));
        Choose(category);
        Pick(category, index);
        for (var i = 0; i < 4; i++)
        {
            _player.Seconds(0.2);
            var groom = Couple.Boy!;
            var painted = category == GameMakeupCategory.Beard ? groom.Dress.GetDressItemsByCategory("beards")[0].ItemRenderers[0] : groom.Body.GetRenderer(LumoRoleRendererID.EyeBrow)!;
            var points = painted.Bake().Points.Select(painted.Transform.ToWorld).ToArray();
            var head = groom.Body.GetBone(LumoRoleBoneID.Head)!;
            var tips = TipsAt(head);
            Assert.Equal(2, tips.Length);
            Assert.All(tips, t => Assert.InRange(points.Min(p => Vector3.Distance(p, t.Position)), 0, 0.012f));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(8)]
    public void A_brush_goes_over_a_beard_and_not_along_the_throat_below_it(int index)
    {
        Enter(Wish(TaskType.BeautyArtist_boy, "Beard"));
        Choose(GameMakeupCategory.Beard);
        Pick(GameMakeupCategory.Beard, index);
        _player.Seconds(0.45);
        var head = Couple.Boy!.Body.GetBone(LumoRoleBoneID.Head)!;
        var beard = Couple.Boy.Dress.GetDressItemsByCategory("beards")[0].ItemRenderers[0];
        var points = beard.Bake().Points.Select(p => head.ToLocal(beard.Transform.ToWorld(p))).ToArray();
        Assert.All(TipsAt(head), t =>
        {
            var tip = t.LocalPosition;
            var heights = points.Where(p => MathF.Abs(p.X - tip.X) < 0.01f && p.Z > 0).Select(static p => p.Y).ToArray();
            Assert.InRange(tip.Y, float.Lerp(heights.Min(), heights.Max(), 0.25f), heights.Max());
        });
    }

    private static Transform[] TipsAt(Transform head) =>
        [.. Enumerable.Range(0, head.ChildCount).Select(head.Child).Where(static c => c.Object.Name == "Tip")];

    /// <summary>The same rule as in the dressing rooms: who presses too early is shown at once what is missing.</summary>
    [Fact]
    public void A_grey_tick_leads_to_the_wish()
    {
        Enter(Wish(TaskType.BeautyArtist_boy, "Beard"));
        The<GameRoleStateModel>().IsFtueFinished = true;
        var tick = InterfaceSpace.ToScreen(Panel!._vButton.Transform.Position);
        _player.Tap(tick);
        _player.Seconds(0.5);
        Assert.Equal((false, "MakeUp"), (_job.TaskItemsList[0].TaskCompleteState, SceneHost.Active?.Name));
        var beards = SceneObject.FindAll<MakeupCategoryButton>().Find(static c => c.CategoryData.Category == GameMakeupCategory.Beard)!;
        Assert.True(Vector3.Distance(beards.Transform.Position, SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position) < 0.1f);
        Choose(GameMakeupCategory.Beard);
        Pick(GameMakeupCategory.Beard, 3);
        _player.Seconds(1);
        _player.Tap(tick);
        Assert.True(_job.TaskItemsList[0].TaskCompleteState);
    }

    [Fact]
    public void Beside_both_beds_a_hand_shows_whose_turn_it_is()
    {
        Enter(Wish(TaskType.BeautyArtist_boy, "Beard"));
        The<GameRoleStateModel>().IsFtueFinished = true;
        _player.Back();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 12));
        var his = SceneObject.FindAll<RoleTab>().Find(static t => t.ButtonKey == "boy" && t.Object.ActiveInHierarchy)!;
        Assert.True(Vector3.Distance(his.Transform.Position, SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position) < 0.1f);
    }

    [Theory]
    [InlineData("bride_hair_010_001", false)]
    [InlineData("bride_hair_002_001", true)]
    public void The_hand_offers_nobody_hair_for_a_headscarf(string worn, bool isOffered)
    {
        _job.GetRole(GameRoleID.Girl)!.CharacterHairDatas = [worn];
        Enter(Wish(TaskType.BeautyArtist));
        Assert.Equal(isOffered, Panel!.Get<NextStepGuide>()!.NextHint.Target!.Get<GameDressupItemButton>() is not null);
    }

    [Fact]
    public void Nobody_shakes_their_head_at_what_they_wished_for()
    {
        Enter(Wish(TaskType.BeautyArtist, "Lipstick"));
        Choose(GameMakeupCategory.Lipstick);
        var clips = new List<string>();
        Couple.Girl!.Animation.OnPlayAnimation += c => clips.Add(c.AnimName);
        for (var lipstick = 2; lipstick <= 7; lipstick++)
        {
            Pick(GameMakeupCategory.Lipstick, lipstick);
            _player.Seconds(4);
        }
        Assert.Equal((6, 0), (clips.Count(static c => c == "face_nod"), clips.Count(static c => c == "face_no")));
    }

    [Fact]
    public void Done_with_her_it_goes_on_with_him()
    {
        Enter(Wish(TaskType.BeautyArtist), Wish(TaskType.BeautyArtist_boy, "Beard"));
        Press<GameUIScaleButton>(static b => b.ButtonKey == "dressupClose");
        Assert.True(_player.Until(static () => IsOpen && Panel!._curRoleGender == RoleGender.Male));
        Assert.Equal((true, false), (_job.TaskItemsList[0].TaskCompleteState, _job.TaskItemsList[1].TaskCompleteState));
    }

    [Fact]
    public void Every_hair_colour_has_a_button()
    {
        Enter();
        for (var color = 1; color <= HairColorData.Instance.paintingDatas.Count; color++)
        {
            var button = MakeupHairColorButton.Create(color, Panel!._itemScroll.Content);
            Assert.Equal(($"haircolor_{color}", $"hair_color_{color:000}"), (button.Object.Name, button.m_Icons.Sprite!.Name.Split('/')[^1]));
        }
    }

    [Fact]
    public void Who_has_no_pose_to_strike_waits_two_clips_for_the_next()
    {
        var clips = new MakeupAnimationData(RoleGender.Female);
        string Play(int count) => string.Concat(Enumerable.Range(0, count).Select(_ => clips.GetNextAnimData().AnimName == "face_standby" ? "." : "P"));
        Assert.Equal(".P..P..P", Play(8));
        clips.HavePlayedPoseData();
        Assert.Equal("..P", Play(3));
        clips.SetEnableSwitch(false);
        Assert.Equal("....", Play(4));
    }
}
