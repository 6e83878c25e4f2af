using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Tests;

public sealed class SpaTests : SpaRoom
{
    /// <summary>Strokes go on for minutes on a slow laptop.</summary>
    [Fact]
    public void Painting_and_rinsing_allocate_nothing()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Assert.Equal(0, LeastTakenBy(SceneObject.FindFirst<SpaCleanserButton>()!));
        Player.Seconds(1);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Assert.Equal(0, LeastTakenBy(SceneObject.FindFirst<GameSpaNozzleItemView>()!));
    }

    /// <summary>Moves a tool before the face; now and then a clip begins, so the calmest quarter of a second counts.</summary>
    private long LeastTakenBy(IDragGoal tool)
    {
        var (least, before, frame) = (long.MaxValue, 0L, 0);
        var middle = SpaData.CharacterControl.OnScreen(new Vector2(0.46f, 0.6f))!.Value;
        Player.Drag(tool.Grip, () =>
        {
            var now = GC.GetAllocatedBytesForCurrentThread();
            if (frame > 3) least = Math.Min(least, now - before);
            before = now;
            return middle + new Vector2(frame++ % 2 * 60, 0);
        }, 15, 30);
        return least;
    }

    [Fact]
    public void Foam_grows_under_the_finger_and_slides_off_with_the_water_and_closed_eyes_show_no_white()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var bride = SpaData.CharacterControl;
        var eyes = bride.Character.Object.Get<Eyelids>()!;
        Assert.Equal(Vector2.Zero, eyes.Shut);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Assert.InRange(bride.Lather.Count, 15, 100);
        Assert.True(bride.Duck.IsThere);
        var closed = false;
        var shower = SceneObject.FindFirst<GameSpaNozzleItemView>()!;
        Player.Drag(shower.Grip, () =>
        {
            closed |= eyes.Shut == Vector2.One && bride.Character.Body.GetRenderer(LumoRoleRendererID.EyeBall)!.Material!.TryGetVector("_Closed", out var dark) && dark.X == 1;
            return shower.Goal;
        }, 15, 40);
        Assert.True(closed);
        Player.Seconds(1.5);
        Assert.Equal((0, false), (bride.Lather.Count, bride.Duck.IsThere));
        Assert.True(Player.Until(() => eyes.Shut == Vector2.Zero, 3));
    }

    [Theory]
    [InlineData(0.6f, 0.75f)]
    [InlineData(0.33f, 0.44f)]
    [InlineData(0.46f, 0.4f)]
    public void Foam_lies_wherever_the_tube_was_held(float x, float y)
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var bride = SpaData.CharacterControl;
        var spot = bride.OnScreen(new Vector2(x, y))!.Value;
        Player.Drag(SceneObject.FindFirst<SpaCleanserButton>()!.Grip, spot, 15);
        Assert.True(bride.TryHit(spot, out var skin));
        var place = bride.Lather.Transform.ToLocal(skin.Point);
        Assert.NotNull(bride.Lather.FindHold(new Vector2(place.X, place.Y), 0.02f));
    }

    /// <summary>Its drops fly past that.</summary>
    [Fact]
    public void The_shower_also_washes_what_it_is_held_over()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        var (data, bride) = (SpaData.Instance, SpaData.CharacterControl);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        Player.Drag(SceneObject.FindFirst<GameSpaNozzleItemView>()!.Grip, () => data.NozzlePosition(true) is { Count: > 1 } left ? bride.OnScreen(left[0]) : null, 15, 40);
        Assert.Equal([SpaCategory.Cleanser], data.m_CharacterControl_girl.finishList);
    }

    [Fact]
    public void The_shelf_makes_way_for_the_shower_and_comes_back_though_nothing_was_washed()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1);
        var (shelf, shower) = (SceneObject.FindFirst<SpaPlantControl>()!, SceneObject.FindFirst<GameSpaNozzleItemView>()!);
        var (corner, lowest) = (shower.Grip, 0f);
        Player.Drag(corner, () =>
        {
            lowest = Math.Min(lowest, shelf.Transform.LocalPosition.Y);
            return corner;
        }, 15, 15);
        Assert.Equal(shelf.m_HidePos.Y, lowest);
        Assert.Empty(SpaData.CharacterControl.finishList);
        Assert.True(Player.Until(() => shelf.Transform.LocalPosition == shelf.m_ShowPos, 2));
    }

    [Theory]
    [InlineData(TaskType.Spa, SpaCategory.Cleanser)]
    [InlineData(TaskType.Spa_boy, SpaCategory.Cleanser_Boy)]
    public void Who_puts_the_foam_down_too_early_sees_rings_around_dirt_that_it_does_not_hide(TaskType type, SpaCategory wish)
    {
        Enter(type, wish);
        var (person, cream) = (SpaData.CharacterControl, SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Drag(cream.Grip, cream.Goal!.Value, 15);
        Player.Seconds(1);
        var rings = SceneObject.FindAll<SpaGuide>().SelectMany(static g => g.m_Icons).Where(static i => i.ActiveInHierarchy).ToList();
        Assert.NotEmpty(rings);
        Assert.All(rings, ring =>
        {
            var place = InterfaceSpace.ToScreen(ring.Transform.Position);
            var dirt = SpaData.Face.Stains.MinBy(stain => Vector2.Distance(place, person.OnScreen(stain)!.Value));
            Assert.InRange(Vector2.Distance(place, person.OnScreen(dirt)!.Value), 0, 4);
            Assert.False(person.Lather.Covers(dirt));
        });
    }

    [Fact]
    public void Rings_for_the_shower_lie_on_the_foam_that_is_left()
    {
        Enter(TaskType.Spa, SpaCategory.Cleanser);
        Bring(SceneObject.FindFirst<SpaCleanserButton>()!);
        Player.Seconds(1.5);
        var (person, steps) = (SpaData.CharacterControl, 0);
        List<SceneObject> rings = [];
        // From side to side and slowly upwards: what is on the forehead stays there.
        Player.Drag(SceneObject.FindFirst<GameSpaNozzleItemView>()!.Grip, () =>
        {
            rings = [.. SceneObject.FindAll<SpaGuide>().SelectMany(static g => g.m_Icons).Where(static i => i.ActiveInHierarchy)];
            return rings.Count == 0 ? person.OnScreen(new Vector2(0.46f + 0.2f * MathF.Cos(++steps / 2f), 0.4f + 0.003f * steps)) : null;
        }, 15, 60);
        Assert.NotEmpty(rings);
        Assert.All(rings, ring =>
        {
            Assert.True(person.TryHit(InterfaceSpace.ToScreen(ring.Transform.Position), out var skin));
            var place = person.Lather.Transform.ToLocal(skin.Point);
            Assert.NotNull(person.Lather.FindHold(new Vector2(place.X, place.Y), 0.006f));
        });
    }

    /// <summary>Only what is painted into the skin slides over it then.</summary>
    [Fact]
    public void Rings_for_cream_below_closed_eyes_lie_where_it_is_missing()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Cleanser_Boy);
        var person = SpaData.CharacterControl;
        person.SetEyeOpenEnable(false);
        Player.Seconds(1.5);
        var missing = SpaData.Face.CreamPoints[2];
        person.ShowCreamGuide([missing], isAsked: true);
        Player.Frames(2);
        var ring = SceneObject.FindAll<SpaGuide>().SelectMany(static g => g.m_Icons).Single(static i => i.ActiveInHierarchy);
        Assert.InRange(Vector2.Distance(person.OnScreen(missing)!.Value, InterfaceSpace.ToScreen(ring.Transform.Position)), 0, 1);
    }

    /// <summary>What the swab wipes off lies above what the squeezer pops: it must not hide that.</summary>
    [Fact]
    public void Each_tool_changes_every_pimple_that_it_touches()
    {
        Enter(TaskType.Spa_boy, SpaCategory.Pimple);
        Find(static b => b is SpaCategoryButton { Category: SpaCategory.Pimple })!.OnButtonClick();
        Player.Seconds(1.5);
        var texture = SpaData.CharacterControl.MainPaintKit.TargetMaterial!.Texture!;
        foreach (var tool in SceneObject.FindAll<SpaPimpleButton>())
        {
            var before = LumoTexture.PixelsOf(texture).ToArray();
            Bring(tool);
            // It flies home.
            Player.Seconds(1.2);
            Assert.All(SpaData.Face.PimplesSeen, point => Assert.InRange(Changed(point), 20, 256));

            int Changed(Vector2 point)
            {
                var (count, x, y) = (0, (int)(point.X * texture.Width) - 8, (int)(point.Y * texture.Height) - 8);
                for (var i = 0; i < 256; i++)
                {
                    var at = (y + i / 16) * texture.Width + x + i % 16;
                    var (old, now) = (Color.FromBytes(before[at]), Color.FromBytes(LumoTexture.PixelsOf(texture)[at]));
                    if (MathF.Abs(old.R - now.R) + MathF.Abs(old.G - now.G) + MathF.Abs(old.B - now.B) > 0.25f) count++;
                }
                return count;
            }
        }
    }

    [Fact]
    public void Every_step_of_both_is_done_by_taking_tools_where_they_want_to_go()
    {
        var errors = new PlayedDaysTests.Errors(Log.Handler);
        Log.Handler = errors;
        var task = Enter(TaskType.Spa, SpaCategory.Steam);
        foreach (var step in SpaData.girl_Category)
        {
            Assert.Equal(SpaData.Instance.m_CharacterControl_girl.finishList.Contains(SpaCategory.Steam), task.TaskTargetItems[0].Complete);
            Do(step);
            Assert.Contains(step, Stored);
        }
        Assert.True(task.TaskTargetItems[0].Complete);
        Player.Seconds(1.3);
        // Whoever can't read sees whose turn it is.
        var groom = (SwitchRoleButton)Find(static b => b.ButtonKey == "role groom")!;
        Assert.True(groom._iconSceneObject.Transform.LocalScale.X > 1.05f);
        groom.OnButtonClick();
        Player.Seconds(3);
        foreach (var step in SpaData.boy_Category)
        {
            Do(step);
            Assert.Contains(step, Stored);
        }
        Player.Seconds(0.5);
        Assert.True(SpaData.AllComplete());
        Next!.OnButtonClick();
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "Map"));
        Assert.True(task.TaskCompleteState);
        Assert.Null(errors.First);
    }

    [Fact]
    public void A_steamer_that_is_let_go_too_early_has_done_nothing()
    {
        var task = Enter(TaskType.Spa, SpaCategory.Steam);
        Find(static b => b.ButtonKey == "step Mix")!.OnButtonClick();
        Player.Seconds(1.5);
        var steamer = SceneObject.FindFirst<SpaSteamButton>()!;
        for (var tries = 0; tries < 2; tries++)
        {
            Player.Drag(steamer.Grip, () => steamer.Goal, 15, 8);
            Player.Seconds(1);
            Assert.False(task.TaskTargetItems[0].Complete);
        }
        Player.Drag(steamer.Grip, () => steamer.Goal, 15, 20);
        Assert.True(task.TaskTargetItems[0].Complete);
    }

    [Fact]
    public void Slices_of_cucumber_take_the_nearer_free_eye()
    {
        var data = SpaData.Instance;
        Assert.False(data.InCucumberState());
        data.InitMaskData();
        Assert.Equal(new Vector3(89, 88, 0), data.GetCucumberNearPos(new Vector3(80, 90, 0)));
        Assert.True(data.InCucumberState());
        Assert.Equal(new Vector3(-89, 88, 0), data.GetCucumberNearPos(new Vector3(80, 90, 0)));
        Assert.True(data.InCucumberFinished());
        Assert.Equal(Vector3.Zero, data.GetCucumberPos());
    }
}
