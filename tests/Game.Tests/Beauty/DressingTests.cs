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

/// <summary>The dressing rooms under a finger, with the people and clothes that the game ships.</summary>
public sealed class DressingTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open(seed: 3);
    private readonly TaskSystem _job;
    private readonly List<string> _told = [];

    public DressingTests()
    {
        _job = The<TaskRecordModel>().CurTaskSystems[1];
        The<TaskRecordModel>().CurSelectTask = _job;
        _job.GetRole(GameRoleID.Boy)!.CharacterDressDatas = [.. BasicDataConfig.WeddingSuit_boy[0]];
        _job.GameSecondaryRoleDb.GroomsmanData.CharacterDressDatas = ["bridegroom_shoes_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_002"];
        The<TaskRecordModel>().SaveCurTask();
        The<GameRoleStateModel>().IsFtueFinished = true;
        The<UseItemSignal>().AddListener((type, key) => _told.Add($"{type} {key}"));
    }

    public void Dispose() => _player.Dispose();

    private static LumoRoleEntity Dressed => The<LumoRoleControl>().CurRole!;

    private static GameDressupPopupView? Panel => SceneObject.FindFirst<GameDressupPopupView>();

    private TaskSystem Stored => The<IGameDB>().LoadState<TaskRecordData>()!.CurTaskSystems.Find(j => j.CustomerKey == _job.CustomerKey)!;

    private void Enter(LumoSceneID scene, TaskType type, params string[] wishes)
    {
        var task = new TaskItem(type, [.. wishes.Select(static w => new TaskTargetItem { TargetItem = w, IconName = "UI/du/du_girl_dress" })]);
        (_job.TaskItemsList, The<TaskRecordModel>().CurStartTaskItem) = ([task], task);
        LumoMainController.EnterScene(scene);
        Settle();
    }

    /// <summary>Until the panel stands and may be touched.</summary>
    private void Settle()
    {
        _player.Seconds(0.5);
        Assert.True(_player.Until(static () => Panel is not null && LumoMainController.Instance.TouchEnable), $"{SceneHost.Active?.Name} {Panel} {LumoMainController.Instance.TouchEnable}");
    }

    private void Tap(SceneObject o) => _player.Tap(InterfaceSpace.ToScreen(o.Transform.Position));

    private void Open(string category)
    {
        Tap(SceneObject.FindAll<GameDressupCategoryButton>().Find(c => c.Name == category)!.Object);
        Settle();
    }

    private static GameDressupItemButton Item(string id) => SceneObject.FindAll<GameDressupItemButton>().Find(b => b.Name == id)!;

    /// <summary>On the screen, at the height of the chest.</summary>
    private static Vector2 PlaceOf(LumoRoleEntity person)
    {
        var seen = Camera.Main!.WorldToScreen(person.Transform.Position + new Vector3(0, 1.1f, 0));
        return new Vector2(seen.X, seen.Y);
    }

    [Fact]
    public void Clothes_are_pulled_onto_the_person_and_come_off_at_a_tap()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        const string Jacket = "bridegroom_jacket_002_01";
        var wish = _job.TaskItemsList[0].TaskTargetItems[0];
        Tap(Panel!._vButton.Object);
        Assert.False(_job.TaskItemsList[0].TaskCompleteState);

        _player.Drag(Item(Jacket).Grip, Item(Jacket).Goal!.Value, 15);
        _player.Seconds(1);
        Assert.Equal((true, true, null), (Item(Jacket).IsSelect, wish.Complete, Item(Jacket).Goal));
        Assert.Contains(Jacket, Stored.GetRole(GameRoleID.Boy)!.CharacterDressDatas);

        Tap(Item(Jacket).Object);
        _player.Seconds(1);
        Assert.Equal(["GroomSaloon jacket", "GroomSaloon itemcancel"], _told);
        Assert.Equal((false, false), (Dressed.Dress.ItemIsDressed(Jacket), wish.Complete));
        Assert.DoesNotContain(Jacket, Stored.GetRole(GameRoleID.Boy)!.CharacterDressDatas);
    }

    [Fact]
    public void Whoever_taps_twice_wears_what_they_tapped()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        const string Jacket = "bridegroom_jacket_002_01";
        Tap(Item(Jacket).Object);
        _player.Seconds(0.3);
        Tap(Item(Jacket).Object);
        _player.Seconds(1);
        Assert.True(Dressed.Dress.ItemIsDressed(Jacket));
        Assert.Equal(["GroomSaloon jacket"], _told);
    }

    /// <summary>The one before would come back, or everyday clothes.</summary>
    [Theory]
    [InlineData(TaskType.BridalSaloon, "dress")]
    [InlineData(TaskType.GroomSaloon, "shoes")]
    public void What_nobody_goes_without_stays_on_at_a_tap_and_counts_as_chosen(TaskType type, string category)
    {
        Enter(LumoSceneID.DressUp, type, category);
        Open(category);
        var wish = _job.TaskItemsList[0].TaskTargetItems[0];
        foreach (var item in SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect)[..2])
        {
            Tap(item.Object);
            _player.Seconds(2);
        }
        var worn = SceneObject.FindAll<GameDressupItemButton>().Find(static b => b.IsSelect)!;
        wish.Complete = false;

        Tap(worn.Object);
        _player.Seconds(2);
        Assert.Equal([worn.Name], Dressed.Dress.GetDressIdsByCategory(category));
        Assert.Equal((true, true), (worn.IsSelect, wish.Complete));
    }

    [Fact]
    public void Who_is_left_in_everyday_clothes_is_stored_in_them()
    {
        The<GameCoupleControl>().GetOrCreateCouple(_job, useBasicDress: true);
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon);
        The<Wardrobe>().TakeOff(Dressed, Dressed.Dress.GetDressIdsByCategory("shirt"));
        Assert.Contains(Assert.Single(Dressed.Dress.GetDressIdsByCategory("top")), Stored.GetRole(GameRoleID.Boy)!.CharacterDressDatas);
    }

    [Fact]
    public void The_grooms_shoes_are_no_tick_for_the_bride()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "shoes");
        var tick = SceneObject.FindFirst<TaskTip>()!.tick;
        The<UseItemSignal>().Dispatch(TaskType.GroomSaloon, "shoes");
        Assert.False(tick.ActiveSelf);
        The<UseItemSignal>().Dispatch(TaskType.BridalSaloon, "shoes");
        The<CancelTargetItemSignal>().Dispatch(new TaskTargetItem { TargetItem = "shoes" });
        Assert.True(tick.ActiveSelf);
    }

    [Fact]
    public void A_dress_that_waits_for_a_turned_back_is_not_lost_when_the_player_leaves()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Name;
        Tap(Item(dress).Object);
        Assert.False(Dressed.Dress.ItemIsDressed(dress));
        _player.Back();
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.Contains(dress, Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas);
    }

    [Fact]
    public void A_dress_that_cannot_be_put_on_behind_the_back_is_not_stored_as_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "dress");
        var (worn, dress) = (Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas, SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Name);
        _job.GetRole(GameRoleID.Girl)!.CharacterDressDatas.RemoveAll(static id => id.Contains("dress", StringComparison.Ordinal));
        Recipes.Register("torn", static object () => throw new InvalidDataException("torn"));
        The<LumoAssetControl>().ConfigHolder!.ItemHolderDic[dress].modelHolders[0].assetPath = "torn";
        Tap(Item(dress).Object);
        Assert.Contains(dress, Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas);
        _player.Seconds(1);
        Assert.Equal(worn, Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas);
        Assert.Equal(["BridalSaloon dress", "BridalSaloon itemcancel"], _told);
    }

    [Fact]
    public void Of_two_dresses_picked_at_once_the_last_one_is_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var free = SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect).ConvertAll(static b => b.Name);
        Tap(Item(free[0]).Object);
        _player.Frames(6);
        Tap(Item(free[1]).Object);
        _player.Seconds(1);
        Assert.Equal([free[1]], Dressed.Dress.GetDressIdsByCategory("dress"));
        Assert.Equal(["BridalSaloon dress", "BridalSaloon dress"], _told);
    }

    [Fact]
    public void A_tap_brings_the_other_one_to_the_front_but_the_end_of_a_drag_does_not()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var (bride, groom) = (The<GameCoupleControl>().Girl!, The<GameCoupleControl>().Boy!);
        _player.Drag(PlaceOf(bride), PlaceOf(groom), 20);
        _player.Seconds(1.2);
        Assert.Equal(bride, Dressed);
        Assert.NotEqual(Quaternion.Identity, bride.Transform.LocalRotation);

        _player.Tap(PlaceOf(groom));
        _player.Frames(20);
        // On the way nobody can be called back.
        _player.Tap(PlaceOf(bride));
        Settle();
        Assert.Equal((groom, "jacket"), (Dressed, SceneObject.FindFirst<GameDressupCategoryButton>()!.Name));
    }

    /// <summary>They still walk, their panel isn't there, or slides in.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.5)]
    [InlineData(1)]
    public void Clothes_that_are_tapped_before_the_other_one_has_arrived_open_then(double seconds)
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var third = Child.Middle(SceneObject.FindAll<GameDressupCategoryButton>()[2].Object);
        Tap(Panel!._boyHideButton.Object);
        _player.Seconds(seconds);
        _player.Tap(third);
        Assert.True(_player.Until(static () => SceneObject.FindAll<GameDressupCategoryButton>() is [_, _, { IsSelected: true, Name: "shirt" or "pants" or "tie" or "shoes" }, ..], 3));
    }

    /// <summary>For a moment it is still to be seen, while somebody else stands in front already.</summary>
    [Fact]
    public void A_panel_that_goes_dresses_nobody()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!;
        Tap(Panel!._boyHideButton.Object);
        _player.Frames(5);
        // It slides away below the finger.
        _player.Tap(InterfaceSpace.ToScreen(dress.Transform.Position) + new Vector2(90, 0));
        Settle();
        _player.Seconds(1);
        Assert.Empty(_told);
    }

    /// <summary>A second finger can call the other one at any time.</summary>
    [Fact]
    public void What_hangs_on_a_finger_when_the_other_one_comes_to_the_front_is_for_nobody()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!;
        var (id, onPerson, points) = (dress.Name, dress.Goal!.Value, 0);
        _player.Drag(dress.Grip, () =>
        {
            if (++points == 2) Panel!._boyHideButton.OnButtonClick();
            return onPerson;
        }, frames: 12, most: 2);
        Assert.Equal(The<GameCoupleControl>().Boy, Dressed);
        Settle();
        _player.Seconds(1);
        Assert.Empty(_told);
        Assert.All(The<GameCoupleControl>().CurCouple, p => Assert.False(p.Dress.ItemIsDressed(id)));
    }

    [Fact]
    public void Only_flowers_make_the_wish_for_flowers_come_true()
    {
        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        var wish = _job.TaskItemsList[0].TaskTargetItems[0];
        Open("earrings");
        WearAndTakeOff();
        Assert.Equal((false, "Bridesmaids itemcancel"), (wish.Complete, _told[^1]));
        Open("bouquets");
        Tap(SceneObject.FindFirst<MakeupItemButton>()!.Object);
        Open("earrings");
        WearAndTakeOff();
        Assert.True(wish.Complete);

        void WearAndTakeOff()
        {
            for (var i = 0; i < 2; i++)
            {
                Tap(Item("bride_earrings_001_01").Object);
                _player.Seconds(1);
            }
        }
    }

    /// <summary>Children touch again before anything has happened, and with more than one finger.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Impatient_fingers_leave_the_room_in_order(int seed)
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "veil");
        var random = new Random(seed);
        for (var i = 0; i < 40; i++)
        {
            var buttons = SceneObject.FindAll<LumoUINormalButton>().FindAll(static b => b.Object.ActiveInHierarchy && b is GameDressupCategoryButton or GameDressupItemButton or RoleTab);
            if (buttons.Count == 0) continue;
            var button = buttons[random.Next(buttons.Count)];
            if (random.Next(3) == 0) button.OnButtonClick();
            else Tap(button.Object);
            _player.Frames(random.Next(30));
        }
        Settle();
        _player.Seconds(3);
        Assert.Equal(Panel!._curRoleGender == RoleGender.Female ? The<GameCoupleControl>().Girl : The<GameCoupleControl>().Boy, Dressed);
        foreach (var person in The<GameCoupleControl>().CurCouple)
        {
            var role = person.Get<CharacterBindInfo>()!.RoleId;
            Assert.All(Stored.GetRole(role)!.CharacterDressDatas, id => Assert.True(person.Dress.ItemIsDressed(id), id));
            Assert.DoesNotContain(person.Dress.GetAllDressIds(), id => id.StartsWith(role == GameRoleID.Girl ? "bridegroom" : "bride_", StringComparison.Ordinal));
        }
        _player.Back();
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
    }

    [Fact]
    public void Shoes_are_seen_from_near_and_other_things_from_their_places()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "shoes");
        var rest = Camera.Main!.Transform.Position;
        Open("shoes");
        _player.Seconds(1);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) > 1);
        Open("veil");
        _player.Seconds(2);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) < 0.01f);
        Open("earrings");
        _player.Platform.Next.Typed = " ";
        _player.Seconds(1);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) < 0.01f);
    }

    /// <summary>The camera flies, her dress goes up or down: nobody has to wait for that.</summary>
    [Fact]
    public void Small_things_are_put_on_at_once_and_the_last_one_is_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        foreach (var category in (string[])["shoes", "earrings", "shoes", "necklaces"])
        {
            Tap(SceneObject.FindAll<GameDressupCategoryButton>().Find(c => c.Name == category)!.Object);
            Assert.True(_player.Until(() => LumoMainController.Instance.TouchEnable && SceneObject.FindAll<GameDressupItemButton>().Exists(b => b.CategoryId == category), 0.8f));
            foreach (var item in SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect)[..2])
            {
                Tap(item.Object);
                _player.Frames(4);
                Assert.Equal([item.Name], Dressed.Dress.GetDressIdsByCategory(category));
            }
        }
    }

    [Theory]
    [InlineData("bride_dress_001_01", true)]
    [InlineData("bride_dress_003_01", false)]
    public void Only_a_dress_that_hides_the_shoes_is_lifted(string dress, bool isLifted)
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        The<Wardrobe>().Wear(Dressed, dress);
        Open("shoes");
        Assert.Equal(isLifted, MostSwing() > 30);
        Tap(SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Object);
        Assert.Equal(isLifted, MostSwing() > 30);

        float MostSwing()
        {
            var (skirt, most) = (Dressed.Object.FindBelow("Skirt_Front")!.Transform, 0f);
            for (var i = 0; i < 100; i++)
            {
                _player.Frames(1);
                most = Math.Max(most, float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(skirt.LocalRotation.W)))));
            }
            return most;
        }
    }

    [Fact]
    public void A_bridesmaid_borrows_jewels_and_keeps_her_flowers()
    {
        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        Open("earrings");
        Assert.NotNull(Item("bride_earrings_001_01"));
        Open("bouquets");
        Tap(SceneObject.FindAll<MakeupItemButton>().Find(static b => b.ItemData.index == 3)!.Object);
        Assert.Equal(("Bridesmaids bouquets", 3, true), (Assert.Single(_told), Stored.BouquetIndex, _job.TaskItemsList[0].TaskTargetItems[0].Complete));

        _player.Back();
        Assert.True(_player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        Assert.NotNull(Dressed.Body.GetBone(LumoRoleBoneID.Hand_Right)!.Object.GetInChildren<MeshRenderer>());
        Open("bouquets");
        Assert.Equal(3, SceneObject.FindAll<MakeupItemButton>().Find(static b => b.IsSelected)!.ItemData.index);
    }

    /// <summary>Nobody has to read, or to notice a small heart: the hand leads to the wish, to the very shoes in its picture, and on.</summary>
    [Fact]
    public void Who_hesitates_is_led_to_the_wish_and_then_on()
    {
        Enter(LumoSceneID.DressUpSecondary, TaskType.BestMan, "shoes");
        TapWhatIsShown();
        Settle();
        TapWhatIsShown();
        Assert.True(_job.TaskItemsList[0].TaskTargetItems[0].Complete);
        Assert.True(Dressed.Dress.ItemIsDressed("bridegroom_shoes_008_01"));
        TapWhatIsShown();
        Assert.True(_job.TaskItemsList[0].TaskCompleteState);
    }

    /// <summary>They may have been put on while the job had no such task yet; any other shoes are still to be changed.</summary>
    [Theory]
    [InlineData("bride_shoes_004_01", true)]
    [InlineData("bride_shoes_001_01", false)]
    public void Whoever_wears_the_shoes_in_the_wishs_picture_already_has_the_tick(string shoes, bool isDone)
    {
        _job.GetRole(GameRoleID.Girl)!.CharacterDressDatas = ["bride_dress_001_01", shoes];
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "shoes");
        Assert.Equal((isDone, isDone), (Stored.TaskItemsList[0].TaskTargetItems[0].Complete, SceneObject.FindFirst<TaskTip>()!.tick.ActiveSelf));
        Tap(Panel!._vButton.Object);
        Assert.Equal(isDone, _job.TaskItemsList[0].TaskCompleteState);
    }

    [Fact]
    public void Where_nothing_is_wished_for_the_hand_leads_on_only_when_something_was_chosen()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        for (var i = 0; i < 3; i++)
        {
            Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 9));
            Assert.True(Panel!._itemScroll.IsOver(InterfaceSpace.ToScreen(SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position)));
            _player.Seconds(3);
        }
        TapWhatIsShown();
        TapWhatIsShown();
        Assert.True(_job.TaskItemsList[0].TaskCompleteState);
    }

    /// <summary>The first wedding's own hand leaves at the first touch, whatever came of it.</summary>
    [Fact]
    public void After_half_a_drag_in_the_first_wedding_a_hand_comes_back_and_never_a_second_one()
    {
        The<GameRoleStateModel>().IsFtueFinished = false;
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "dress");
        static int Hands() => SceneObject.FindAll<GuidingHand>().Count;
        for (var time = 0; time < 3; time++)
        {
            Assert.True(_player.Until(static () => Hands() > 0, 7), $"No hand after {time} half drags");
            for (var frame = 0; frame < 480; frame++)
            {
                _player.Frames(1);
                Assert.True(Hands() <= 1);
            }
            var thing = InterfaceSpace.ToScreen(Panel!.GetInChildren<GameDressupItemButton>()!.Transform.Position);
            _player.Drag(thing, thing - new Vector2(60, 0));
        }
    }

    private void TapWhatIsShown()
    {
        _player.Seconds(1);
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 7));
        Tap(SceneObject.FindFirst<SimpleClickGuide>()!.Object);
        _player.Seconds(1);
    }
}
