using System.Numerics;
using Engine;
using Game.Beauty;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>What couples wish for in the dressing rooms, and the hand that leads there.</summary>
public sealed class DressingWishTests : DressingRoom
{
    /// <summary>Nobody has to read, or to notice a small heart: the hand leads to the wish, to the very shoes in its picture, and on.</summary>
    [Fact]
    public void Who_hesitates_is_led_to_the_wish_and_then_on()
    {
        Enter(LumoSceneID.DressUpSecondary, TaskType.BestMan, "shoes");
        TapWhatIsShown();
        Settle();
        TapWhatIsShown();
        Assert.True(Job.TaskItemsList[0].TaskTargetItems[0].Complete);
        Assert.True(Dressed.Dress.ItemIsDressed("bridegroom_shoes_004_01"));
        TapWhatIsShown();
        Assert.True(Job.TaskItemsList[0].TaskCompleteState);
    }

    /// <summary>They may have been put on while the job had no such task yet; any other shoes are still to be changed.</summary>
    [Theory]
    [InlineData("bride_shoes_003_01", true)]
    [InlineData("bride_shoes_001_01", false)]
    public void Whoever_wears_the_shoes_in_the_wishs_picture_already_has_the_tick(string shoes, bool isDone)
    {
        Job.GetRole(GameRoleID.Girl)!.CharacterDressDatas = ["bride_dress_001_01", shoes];
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon, "shoes");
        Assert.Equal((isDone, isDone), (Stored.TaskItemsList[0].TaskTargetItems[0].Complete, SceneObject.FindFirst<TaskTip>()!.tick.ActiveSelf));
        Tap(Panel!._vButton.Object);
        Assert.Equal(isDone, Job.TaskItemsList[0].TaskCompleteState);
    }

    /// <summary>Any will do. A tie over a loose shirt has another form, but the same picture.</summary>
    [Theory]
    [InlineData("tie", "bridegroom_tie_004_01")]
    [InlineData("jacket", "bridegroom_jacket_002_01")]
    public void A_wish_that_came_true_shows_what_is_worn(string category, string item)
    {
        Job.GameSecondaryRoleDb.GroomsmanData.CharacterDressDatas = ["bridegroom_shoes_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_001"];
        Enter(LumoSceneID.DressUpSecondary, TaskType.BestMan, category);
        Open(category);
        Tap(Item(item).Object);
        Player.Seconds(1);
        var tip = SceneObject.FindFirst<TaskTip>()!;
        Assert.Equal((true, Resources.Load<Sprite>($"Sprite/dress/{item}")), (tip.tick.ActiveSelf, tip.icon.MainImage.Sprite));
    }

    [Fact]
    public void Where_nothing_is_wished_for_the_hand_leads_on_only_when_something_was_chosen()
    {
        Enter(LumoSceneID.DressUp, TaskType.BridalSaloon);
        for (var i = 0; i < 3; i++)
        {
            Assert.True(Player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 9));
            Assert.True(Panel!._itemScroll.IsOver(InterfaceSpace.ToScreen(SceneObject.FindFirst<SimpleClickGuide>()!.Transform.Position)));
            Player.Seconds(3);
        }
        TapWhatIsShown();
        TapWhatIsShown();
        Assert.True(Job.TaskItemsList[0].TaskCompleteState);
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
            Assert.True(Player.Until(static () => Hands() > 0, 7), $"No hand after {time} half drags");
            for (var frame = 0; frame < 480; frame++)
            {
                Player.Frames(1);
                Assert.True(Hands() <= 1);
            }
            var thing = InterfaceSpace.ToScreen(Panel!.GetInChildren<GameDressupItemButton>()!.Transform.Position);
            Player.Drag(thing, thing - new Vector2(60, 0));
        }
    }
}
