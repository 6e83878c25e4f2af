using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The preparations in the office, used by their buttons.</summary>
public sealed class PreparationTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();
    private readonly List<bool> _closed = [];
    private readonly TaskSystem _job;

    public PreparationTests()
    {
        _job = The<GameTaskManager>().CreateNewTaskSystem(new DaylInfo(0, [1], 0, 0), 1);
        _job.WeddingData.Init();
        The<TaskRecordModel>().CurSelectTask = _job;
    }

    public void Dispose() => _player.Dispose();

    private TaskItem Ask(TaskType type, params string[] wishes)
    {
        var task = new TaskItem(type, [.. wishes.Select(static w => new TaskTargetItem { TargetItem = w, IconName = "choose/ico_bakery_01" })]);
        _job.TaskItemsList = [task];
        return task;
    }

    private void Open(TaskType type)
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        Assert.True(PreparationPopups.Create(type, canvas, _closed.Add));
        _player.Seconds(4);
    }

    private void Press<T>(Predicate<T> which) where T : LumoUINormalButton
    {
        SceneObject.FindAll<T>().Find(b => b.Object.ActiveInHierarchy && which(b))!.OnButtonClick();
        _player.Seconds(1);
    }

    private void Press(LumoUIButtonID id) => Press<LumoUINormalButton>(b => b.UseButtonID && b.ButtonID == id);

    private static bool IsOkShown => SceneObject.FindAll<GameUIScaleButton>().Exists(static b => b.ButtonID == LumoUIButtonID.Wedding_Popup_OK && b.Object.ActiveInHierarchy);

    private static IEnumerable<int> Chosen => SceneObject.FindAll<WeddingSelectItemButton>().Where(static b => b.tick.ActiveInHierarchy).Select(static b => b.ItemTag.index);

    [Fact]
    public void A_choice_stays_and_only_ok_completes_the_task()
    {
        var task = Ask(TaskType.Venue, "choose_vence_02");
        Open(TaskType.Venue);
        Assert.False(IsOkShown);
        Assert.Empty(Chosen);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 2);
        Assert.True(IsOkShown);
        Assert.True(task.TaskTargetItems[0].Complete);
        Press(LumoUIButtonID.Wedding_Popup_Close);
        Assert.False(task.TaskCompleteState);

        Open(TaskType.Venue);
        Assert.Equal([2], Chosen);
        Press(LumoUIButtonID.Wedding_Popup_OK);
        Assert.True(task.TaskCompleteState);
        Assert.Equal([false, true], _closed);
    }

    [Fact]
    public void One_song_plays_at_a_time_and_none_after_the_pop_up()
    {
        Ask(TaskType.DJs);
        Open(TaskType.DJs);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 1);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 3);
        var playing = SceneObject.FindAll<AudioSource>().FindAll(static s => s.IsPlaying && s.Clip is not null && s.Object.Get<WeddingSelectItemButton>() is not null);
        Assert.Equal(3, Assert.Single(playing).Object.Get<WeddingSelectItemButton>()!.ItemTag.index);
        Press(LumoUIButtonID.Wedding_Popup_Close);
        Assert.Empty(SceneObject.FindAll<WeddingSelectItemButton>());
    }

    /// <summary>A quick child has seen the right card before the paper stands still.</summary>
    [Fact]
    public void Cards_answer_while_they_slide_in()
    {
        Ask(TaskType.ThanksCard);
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        PreparationPopups.Create(TaskType.ThanksCard, canvas, _closed.Add);
        _player.Seconds(0.3);
        _player.Tap(InterfaceSpace.ToScreen(SceneObject.FindAll<WeddingCardItem>()[1].Transform.Position));
        Assert.Equal([2], Chosen);
    }

    [Fact]
    public void A_finger_between_two_cards_means_one_of_them()
    {
        Ask(TaskType.ThanksCard);
        Open(TaskType.ThanksCard);
        var cards = SceneObject.FindAll<WeddingCardItem>();
        _player.Tap(InterfaceSpace.ToScreen((cards[0].Transform.Position + cards[1].Transform.Position) / 2));
        Assert.Contains(Assert.Single(Chosen), (int[])[1, 2]);
    }

    [Fact]
    public void In_a_wide_window_a_tall_panel_stands_at_the_edge_and_not_before_the_couple()
    {
        _player.Platform.ScreenSize = new(1664, 768);
        Ask(TaskType.ThanksCard);
        Open(TaskType.ThanksCard);
        Assert.All(SceneObject.FindAll<WeddingCardItem>(), static c => Assert.InRange(InterfaceSpace.ToScreen(c.Transform.Position).X, 1100, 1664));
    }

    [Fact]
    public void New_cards_are_presented_once()
    {
        Ask(TaskType.ThanksCard);
        Open(TaskType.ThanksCard);
        Assert.Equal(WeddingChoices.Cards.Count(static c => c.Day > 1), The<GameSaveModule>().AchievementData.buttonLevelData.count);
        Assert.True(LumoMainController.Instance.TouchEnable);
        Press(LumoUIButtonID.Wedding_Popup_Close);
        Open(TaskType.ThanksCard);
        var shelf = SceneObject.FindFirst<ScrollView>()!;
        Assert.Equal(0, shelf.Position.X, 0.01);
        // All are seen at once, however many there are.
        Assert.InRange(shelf.Content!.Rect!.Size.Y, 1, shelf.Window!.Rect!.Size.Y + 0.01f);
        Assert.DoesNotContain(SceneObject.FindAll<WeddingCardItem>(), static c => c.ButtonState.m_LevelLabel!.ActiveInHierarchy);
    }

    [Fact]
    public void A_cake_fulfils_wishes_in_their_shop_only_and_closes_once()
    {
        var wish = Ask(TaskType.Cake, "shop_002|cakedesign_ribbon_004").TaskTargetItems[0];
        var design = _job.WeddingData.cakeData;
        Open(TaskType.Cake);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 1);
        Assert.Same(design, _job.WeddingData.cakeData);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Top);
        Press<CakeItemButton>(static b => b.Index == 4);
        Assert.False(wish.Complete);
        Press(LumoUIButtonID.Wedding_Popup_Back);
        Assert.Empty(_closed);

        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 2);
        Assert.Equal([1, 0, 0, 0, 0, 0], _job.WeddingData.cakeData.saveData);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Ribbon);
        Press<CakeItemButton>(static b => b.Index == 4);
        Assert.True(wish.Complete);
        Press<CakeItemButton>(static b => b.Index == 4);
        Assert.False(wish.Complete);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Color);
        Press<CakeItemButton>(static b => b.Index == 1);
        Press(LumoUIButtonID.Wedding_Popup_OK);
        Assert.True(_job.TaskItemsList[0].TaskCompleteState);
        Assert.Equal([true], _closed);
        Assert.Null(SceneObject.FindFirst<WeddingCakeView>());
    }

    [Fact]
    public void A_finished_cake_comes_back_when_another_shop_is_left_without_ok()
    {
        var wish = Ask(TaskType.Cake, "shop_002|cakedesign_ribbon_004").TaskTargetItems[0];
        Open(TaskType.Cake);
        Assert.Empty(Chosen);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 2);
        Assert.False(IsOkShown);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Ribbon);
        Press<CakeItemButton>(static b => b.Index == 4);
        Press(LumoUIButtonID.Wedding_Popup_OK);
        var finished = _job.WeddingData.cakeData;

        Open(TaskType.Cake);
        Assert.Equal([2], Chosen);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 2);
        Assert.True(IsOkShown);
        Press(LumoUIButtonID.Wedding_Popup_Back);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 3);
        Assert.NotSame(finished, _job.WeddingData.cakeData);
        Assert.False(wish.Complete);
        Press(LumoUIButtonID.Wedding_Popup_Close);
        Assert.Same(finished, _job.WeddingData.cakeData);
        Assert.True(wish.Complete);

        // The program ends in the middle of another try.
        _job.BeginCake(1);
        The<GameTaskManager>().Init();
        Assert.Same(finished, _job.WeddingData.cakeData);
    }

    /// <summary>Only looking costs nothing; what was begun in the other shop is the cake from now on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_half_made_cake_outlives_a_look_into_another_shop(bool isTried)
    {
        var wish = Ask(TaskType.Cake, "shop_002|cakedesign_ribbon_004").TaskTargetItems[0];
        Open(TaskType.Cake);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 2);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Ribbon);
        Press<CakeItemButton>(static b => b.Index == 4);
        var begun = _job.WeddingData.cakeData;
        Press(LumoUIButtonID.Wedding_Popup_Back);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 1);
        if (isTried) Press<CakeItemButton>(static b => b.Index == 5);
        Press(LumoUIButtonID.Wedding_Popup_Back);
        Assert.Equal((!isTried, !isTried), (_job.WeddingData.cakeData == begun, wish.Complete));
    }

    /// <summary>Fast fingers: the first touch comes while the designer still slides in, the back key right after OK.</summary>
    [Fact]
    public void A_cake_made_in_a_hurry_counts_and_is_finished_once()
    {
        var wish = Ask(TaskType.Cake, "shop_002|cakedesign_ribbon_004").TaskTargetItems[0];
        Open(TaskType.Cake);
        SceneObject.FindAll<WeddingSelectItemButton>().Find(static b => b.ItemTag.index == 2)!.OnButtonClick();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingCakePopup>() is not null, 2));
        _player.Frames(2);
        SceneObject.FindAll<CakeCategoryButton>().Find(static b => b.category == CakeCategory.Ribbon)!.OnButtonClick();
        SceneObject.FindAll<CakeItemButton>().Find(static b => b.Index == 4)!.OnButtonClick();
        Assert.True(wish.Complete);
        _player.Seconds(1);
        var designer = SceneObject.FindFirst<WeddingCakePopup>()!;
        designer.m_ButtonOK.OnButtonClick();
        designer.HandleBackButtonPress();
        _player.Seconds(1);
        Assert.Equal([true], _closed);
        Assert.Null(SceneObject.FindFirst<SlidingView>());
    }

    /// <summary>A child that follows the hand, and does nothing else, gives the couple what they wish for.</summary>
    [Theory]
    [InlineData(TaskType.Venue, "choose_vence_03")]
    [InlineData(TaskType.DJs, "choose_dj_02")]
    [InlineData(TaskType.ThanksCard, "choose_card_02")]
    [InlineData(TaskType.Cake, "shop_002|cakedesign_ribbon_004")]
    [InlineData(TaskType.ThanksCard, null)]
    [InlineData(TaskType.Cake, null)]
    public void A_hand_shows_who_hesitates_the_way_to_the_wish(TaskType type, string? wish)
    {
        The<GameRoleStateModel>().IsFtueFinished = true;
        var task = Ask(type, wish is null ? [] : [wish]);
        Open(type);
        for (var taps = 0; _closed.Count == 0; taps++)
        {
            Assert.True(taps < 6, "The hand leads nowhere");
            Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>() is not null, 8), "No hand");
            _player.Tap(InterfaceSpace.ToScreen(SceneObject.FindFirst<NextStepGuide>()!.NextHint.Target!.Transform.Position));
            _player.Seconds(1.5);
        }
        Assert.True(task.TaskCompleteState);
        Assert.All(task.TaskTargetItems, static w => Assert.True(w.Complete));
        // Bare dough is no wedding cake.
        Assert.Equal(type == TaskType.Cake, _job.WeddingData.cakeData.IsBegun);
    }

    [Fact]
    public void The_back_key_closes_a_preparation_even_in_the_moment_it_opens()
    {
        Ask(TaskType.Venue);
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        Assert.True(PreparationPopups.Create(TaskType.Venue, canvas, _closed.Add));
        SceneObject.FindFirst<WeddingSelectVenueView>()!.HandleBackButtonPress();
        _player.Seconds(2);
        Assert.Equal([false], _closed);
    }

    [Fact]
    public void A_double_click_puts_a_decoration_on_and_leaves_it()
    {
        Ask(TaskType.Cake);
        Open(TaskType.Cake);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 1);
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Top);
        var topper = SceneObject.FindAll<CakeItemButton>().Find(static b => b.Index == 4)!;
        topper.OnButtonClick();
        _player.Frames(9);
        topper.OnButtonClick();
        Assert.Equal(4, _job.WeddingData.cakeData.GetIndex(CakeCategory.Top));
        _player.Seconds(1);
        topper.OnButtonClick();
        Assert.Equal(0, _job.WeddingData.cakeData.GetIndex(CakeCategory.Top));
    }

    [Fact]
    public void A_cake_keeps_its_colour_at_a_tap_and_is_not_done_before_it_has_one()
    {
        Ask(TaskType.Cake);
        Open(TaskType.Cake);
        Press<WeddingSelectItemButton>(static b => b.ItemTag.index == 1);
        var designer = SceneObject.FindFirst<WeddingCakePopup>()!;
        Press<CakeItemButton>(static b => b.Index == 2);
        Assert.Equal((true, false), (designer.notYet.ActiveSelf, designer.m_ButtonOK.Object.ActiveSelf));
        Press<CakeCategoryButton>(static b => b.category == CakeCategory.Color);
        for (var tap = 0; tap < 2; tap++)
        {
            Press<CakeItemButton>(static b => b.Index == 3);
            _player.Seconds(1);
            Assert.Equal((3, false, true), (_job.WeddingData.cakeData.GetIndex(CakeCategory.Color), designer.notYet.ActiveSelf, designer.m_ButtonOK.Object.ActiveSelf));
        }
    }
}
