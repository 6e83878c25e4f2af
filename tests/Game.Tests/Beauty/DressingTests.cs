using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Clothes, and the people who put them on.</summary>
public sealed class DressingTests : DressingRoom
{
    [Fact]
    public void Clothes_are_pulled_onto_the_person_and_come_off_at_a_tap()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        const string Jacket = "bridegroom_jacket_002_01";
        var wish = Job.TaskItemsList[0].TaskTargetItems[0];
        Tap(Panel!._vButton.Object);
        Assert.False(Job.TaskItemsList[0].TaskCompleteState);

        Player.Drag(Item(Jacket).Grip, Item(Jacket).Goal!.Value, 15);
        Player.Seconds(1);
        Assert.Equal((true, true, null), (Item(Jacket).IsSelect, wish.Complete, Item(Jacket).Goal));
        Assert.Contains(Jacket, Stored.GetRole(GameRoleID.Boy)!.CharacterDressDatas);

        Tap(Item(Jacket).Object);
        Player.Seconds(1);
        Assert.Equal(["GroomSaloon jacket", "GroomSaloon itemcancel"], Told);
        Assert.Equal((false, false), (Dressed.Dress.ItemIsDressed(Jacket), wish.Complete));
        Assert.DoesNotContain(Jacket, Stored.GetRole(GameRoleID.Boy)!.CharacterDressDatas);
    }

    /// <summary>Hanging arms know nothing of the widest gown.</summary>
    [Fact]
    public void No_hand_sinks_into_a_wide_skirt()
    {
        Job.GetRole(GameRoleID.Girl)!.CharacterDressDatas = ["bride_dress_002_01", "bride_shoes_001_01"];
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var skirt = new SkirtShape(Dressed);
        var (hips, hands) = (Dressed.Object.FindBelow("Body")!.Transform, new[] { "Left", "Right" }.Select(static s => Dressed.Object.FindBelow($"Fingers_{s}")!.Transform));
        for (var frame = 0; frame < 400; frame++)
        {
            Player.Frames(1);
            foreach (var hand in hands)
            {
                var place = Vector3.Transform(hand.Position - hips.Position, Quaternion.Inverse(hips.Rotation));
                var reach = skirt.ReachAt(place.Y + 0.68f);
                Assert.True((new Vector2(place.X, place.Z) / reach).Length() > 0.99f, $"{hand.Object.Name} at {place}, skirt {reach}, frame {frame}");
            }
        }
    }

    [Fact]
    public void A_reflection_winks_with_one_eye_and_the_other_one_stays_free()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        Player.Tap(PlaceOf(Dressed));
        Assert.Null(SceneObject.FindFirst<ConfettiBurst>());
        var reflection = SceneObject.FindAll<LumoRoleEntity>().Find(static p => p.Transform.WorldScale.X < 0)!;
        var eyes = reflection.Object.Get<Eyelids>()!;
        Assert.True(Player.Until(() => eyes.Shut == Vector2.UnitX));
        // What is drawn over the closed eye goes by these.
        var ball = reflection.Body.GetRenderer(LumoRoleRendererID.EyeBall)!.Material!;
        Assert.True(ball.TryGetVector("_Across", out var across));
        Assert.True(ball.TryGetVector("_Up", out var up));
        var closed = reflection.Object.FindBelow("Lid_Left")!.Transform;
        Assert.True(Vector4.Dot(across, new Vector4(closed.Position, 1)) > 0);
        Assert.Equal(0.05f, Vector4.Dot(up, new Vector4(closed.Position + closed.Parent!.ToWorld(Vector3.UnitY * 0.05f) - closed.Parent.Position, 1)), 0.001f);
    }

    [Fact]
    public void Whoever_taps_twice_wears_what_they_tapped()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        const string Jacket = "bridegroom_jacket_002_01";
        Tap(Item(Jacket).Object);
        Player.Seconds(0.3);
        Tap(Item(Jacket).Object);
        Player.Seconds(1);
        Assert.True(Dressed.Dress.ItemIsDressed(Jacket));
        Assert.Equal(["GroomSaloon jacket"], Told);
    }

    [Fact]
    public void Who_changes_their_mind_quickly_wears_what_they_tapped_last()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        var jackets = SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect);
        foreach (var jacket in (GameDressupItemButton[])[jackets[0], jackets[1], jackets[0]])
        {
            Tap(jacket.Object);
            Player.Seconds(0.1);
        }
        Player.Seconds(1);
        Assert.True(Dressed.Dress.ItemIsDressed(jackets[0].Name));
    }

    [Fact]
    public void The_wish_stays_beside_the_head_when_the_window_gets_another_shape()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        Player.Platform.ScreenSize = new Vector2(1024, 768);
        Player.Seconds(2);
        var place = Place();
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        Assert.InRange(Vector3.Distance(Place(), place), 0, 0.1f);

        static Vector3 Place() => SceneObject.FindFirst<TaskTipControl>()!.Transform.Position;
    }

    /// <summary>The one before would come back, or everyday clothes.</summary>
    [Theory]
    [InlineData(TaskType.BridalSaloon, "dress")]
    [InlineData(TaskType.GroomSaloon, "shoes")]
    public void What_nobody_goes_without_stays_on_at_a_tap_and_counts_as_chosen(TaskType type, string category)
    {
        Enter(LumoSceneID.DressUp, type, category);
        Open(category);
        var wish = Job.TaskItemsList[0].TaskTargetItems[0];
        foreach (var item in SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect)[..2])
        {
            Tap(item.Object);
            Player.Seconds(2);
        }
        var worn = SceneObject.FindAll<GameDressupItemButton>().Find(static b => b.IsSelect)!;
        wish.Complete = false;

        Tap(worn.Object);
        Player.Seconds(2);
        Assert.Equal([worn.Name], Dressed.Dress.GetDressIdsByCategory(category));
        Assert.Equal((true, true), (worn.IsSelect, wish.Complete));
    }

    [Fact]
    public void Who_is_left_in_everyday_clothes_is_stored_in_them()
    {
        The<GameCoupleControl>().GetOrCreateCouple(Job, useBasicDress: true);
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
    public void A_dress_is_not_lost_when_the_player_leaves_at_once()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Name;
        Tap(Item(dress).Object);
        Player.Back();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.Contains(dress, Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas);
    }

    /// <summary>On a dance floor a gown would hide a shadow that is no wider than the dressing room's step.</summary>
    [Fact]
    public void The_steps_edge_limits_a_shadow_only_in_the_dressing_room()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var shadow = Dressed.Shadow!;
        Assert.True(float.IsFinite(shadow.MostWidth));
        Player.Back();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.Equal(float.PositiveInfinity, shadow.MostWidth);
    }

    [Fact]
    public void The_jacket_is_off_while_shirts_are_tried_and_never_lost()
    {
        Enter(LumoSceneID.DressUp, TaskType.GroomSaloon, "jacket");
        var groom = Dressed;
        (bool HasJacket, int PartsOfShirt) Seen() =>
            (groom.Dress.GetDressItemsByCategory("jacket")[0].IsActive, groom.Dress.GetDressItemsByCategory("shirt")[0].ItemRenderers[0].SharedMaterials.Length);
        Assert.Equal((true, 1), Seen());
        Open("shirt");
        Assert.Equal((false, 2), Seen());
        Open("pants");
        Assert.Equal((true, 1), Seen());
        Open("shirt");
        LumoMainController.EnterScene(LumoSceneID.Map);
        Player.Seconds(3);
        Assert.Equal(LumoDressCoverLayer.None, groom.Dress.CoveredLayers);
    }

    [Fact]
    public void A_dress_that_cannot_be_put_on_is_not_stored_as_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "dress");
        var (worn, dress) = (Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas, SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Name);
        Job.GetRole(GameRoleID.Girl)!.CharacterDressDatas.RemoveAll(static id => id.Contains("dress", StringComparison.Ordinal));
        Recipes.Register("torn", static object () => throw new InvalidDataException("torn"));
        The<LumoAssetControl>().ConfigHolder!.ItemHolderDic[dress].modelHolders[0].assetPath = "torn";
        Tap(Item(dress).Object);
        Player.Seconds(1);
        Assert.Equal(worn, Stored.GetRole(GameRoleID.Girl)!.CharacterDressDatas);
        Assert.Empty(Told);
    }

    [Fact]
    public void Of_two_dresses_picked_at_once_the_last_one_is_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var free = SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect).ConvertAll(static b => b.Name);
        Tap(Item(free[0]).Object);
        Player.Frames(6);
        Tap(Item(free[1]).Object);
        Player.Seconds(1);
        Assert.Equal([free[1]], Dressed.Dress.GetDressIdsByCategory("dress"));
        Assert.Equal(["BridalSaloon dress", "BridalSaloon dress"], Told);
    }

    [Fact]
    public void A_tap_brings_the_other_one_to_the_front_but_the_end_of_a_drag_does_not()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var (bride, groom) = (The<GameCoupleControl>().Girl!, The<GameCoupleControl>().Boy!);
        Player.Drag(PlaceOf(bride), PlaceOf(groom), 20);
        Player.Seconds(1.2);
        Assert.Equal(bride, Dressed);
        Assert.NotEqual(Quaternion.Identity, bride.Transform.LocalRotation);

        Player.Tap(PlaceOf(groom));
        Player.Frames(20);
        // On the way nobody can be called back.
        Player.Tap(PlaceOf(bride));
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
        Player.Seconds(seconds);
        Player.Tap(third);
        Assert.True(Player.Until(static () => SceneObject.FindAll<GameDressupCategoryButton>() is [_, _, { IsSelected: true, Name: "shirt" or "pants" or "tie" or "shoes" }, ..], 3));
    }

    /// <summary>For a moment it is still to be seen, while somebody else stands in front already.</summary>
    [Fact]
    public void A_panel_that_goes_dresses_nobody()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!;
        Tap(Panel!._boyHideButton.Object);
        Player.Frames(5);
        // It slides away below the finger.
        Player.Tap(InterfaceSpace.ToScreen(dress.Transform.Position) + new Vector2(90, 0));
        Settle();
        Player.Seconds(1);
        Assert.Empty(Told);
    }

    /// <summary>A second finger can call the other one at any time.</summary>
    [Fact]
    public void What_hangs_on_a_finger_when_the_other_one_comes_to_the_front_is_for_nobody()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        var dress = SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!;
        var (id, onPerson, points) = (dress.Name, dress.Goal!.Value, 0);
        Player.Drag(dress.Grip, () =>
        {
            if (++points == 2) Panel!._boyHideButton.OnButtonClick();
            return onPerson;
        }, frames: 12, most: 2);
        Assert.Equal(The<GameCoupleControl>().Boy, Dressed);
        Settle();
        Player.Seconds(1);
        Assert.Empty(Told);
        Assert.All(The<GameCoupleControl>().CurCouple, p => Assert.False(p.Dress.ItemIsDressed(id)));
    }

    [Fact]
    public void Only_flowers_make_the_wish_for_flowers_come_true()
    {
        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        var wish = Job.TaskItemsList[0].TaskTargetItems[0];
        Open("earrings");
        WearAndTakeOff();
        Assert.Equal((false, "Bridesmaids itemcancel"), (wish.Complete, Told[^1]));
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
                Player.Seconds(1);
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
            Player.Frames(random.Next(30));
        }
        Settle();
        Player.Seconds(3);
        Assert.Equal(Panel!._curRoleGender == RoleGender.Female ? The<GameCoupleControl>().Girl : The<GameCoupleControl>().Boy, Dressed);
        foreach (var person in The<GameCoupleControl>().CurCouple)
        {
            var role = person.Get<CharacterBindInfo>()!.RoleId;
            Assert.All(Stored.GetRole(role)!.CharacterDressDatas, id => Assert.True(person.Dress.ItemIsDressed(id), id));
            Assert.DoesNotContain(person.Dress.GetAllDressIds(), id => id.StartsWith(role == GameRoleID.Girl ? "bridegroom" : "bride_", StringComparison.Ordinal));
        }
        Player.Back();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
    }

    [Fact]
    public void Shoes_are_seen_from_near_and_other_things_from_their_places()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "shoes");
        var rest = Camera.Main!.Transform.Position;
        Open("shoes");
        Player.Seconds(1);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) > 1);
        Open("veil");
        Player.Seconds(2);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) < 0.01f);
        Open("earrings");
        Player.Platform.Next.Typed = " ";
        Player.Seconds(1);
        Assert.True(Vector3.Distance(rest, Camera.Main.Transform.Position) < 0.01f);
    }

    /// <summary>The camera flies, her dress goes up or down: nobody has to wait for that.</summary>
    [Fact]
    public void Things_are_put_on_at_once_and_the_last_one_is_worn()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        foreach (var category in (string[])["dress", "shoes", "earrings", "shoes", "necklaces"])
        {
            Tap(SceneObject.FindAll<GameDressupCategoryButton>().Find(c => c.Name == category)!.Object);
            Assert.True(Player.Until(() => LumoMainController.Instance.TouchEnable && SceneObject.FindAll<GameDressupItemButton>().Exists(b => b.CategoryId == category), 0.8f));
            foreach (var item in SceneObject.FindAll<GameDressupItemButton>().FindAll(static b => !b.IsSelect)[..2])
            {
                Tap(item.Object);
                Player.Frames(4);
                Assert.Equal([item.Name], Dressed.Dress.GetDressIdsByCategory(category));
            }
        }
    }

    [Theory]
    [InlineData("bride_dress_001_01", true)]
    [InlineData("bride_dress_003_01", false)]
    public void Only_a_dress_that_hides_the_shoes_is_lifted_and_stays_so(string dress, bool isLifted)
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        The<Wardrobe>().Wear(Dressed, dress);
        Open("shoes");
        Assert.Equal(isLifted, Lift().Max() > 0.4f);
        Tap(SceneObject.FindAll<GameDressupItemButton>().Find(static b => !b.IsSelect)!.Object);
        Assert.Equal(isLifted, Lift().Max() > 0.4f);
        Assert.Equal(isLifted, Lift().Min() > 0.4f);

        List<float> Lift()
        {
            var (skirt, shares) = (Dressed.Object.FindBelow("Skirt_Front")!.Transform, new List<float>());
            for (var i = 0; i < 120; i++)
            {
                Player.Frames(1);
                shares.Add(1 - skirt.LocalScale.Y);
            }
            return shares;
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
        Assert.Equal(("Bridesmaids bouquets", 3, true), (Assert.Single(Told), Stored.BouquetIndex, Job.TaskItemsList[0].TaskTargetItems[0].Complete));

        Player.Back();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map" && LumoMainController.Instance.TouchEnable));
        Enter(LumoSceneID.DressUpSecondary, TaskType.Bridesmaids, "bouquets");
        Assert.NotNull(Dressed.Body.GetBone(LumoRoleBoneID.Hand_Right)!.Object.GetInChildren<MeshRenderer>());
        Open("bouquets");
        Assert.Equal(3, SceneObject.FindAll<MakeupItemButton>().Find(static b => b.IsSelected)!.ItemData.index);
    }
}
