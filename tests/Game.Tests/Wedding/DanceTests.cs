using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>From the question for a style to the end of the dance, in a real wedding.</summary>
public sealed class DanceTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();
    private readonly List<string> _steps = [];

    public DanceTests()
    {
        var job = The<TaskRecordModel>().CurTaskSystems[0];
        (The<TaskRecordModel>().CurSelectTask, job.WeddingData.index_DJ) = (job, 2);
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        WeddingSignals.StepCompleteSingal.AddListener(s => _steps.Add($"{s}"));
        WeddingSignals.StepBackSingal.AddListener(s => _steps.Add($"back from {s}"));
        Assert.True(_player.Until(static () => Find<WeddingSelectTypeView>() is not null && LumoMainController.Instance.TouchEnable, 40));
        _player.Seconds(1);
    }

    public void Dispose() => _player.Dispose();

    private static T? Find<T>() where T : Component => SceneObject.FindFirst<T>();

    private static WeddingSceneData Data => Find<VowstepControl>()!.m_SceneData;

    private void Tap(Component thing)
    {
        _player.Tap(ScreenOf(thing));
        _player.Seconds(0.2);
    }

    private static Vector2 ScreenOf(Component thing) => InterfaceSpace.ToScreen(thing.Transform.Position);

    private void Drag(Component thing, Vector2 to)
    {
        _player.Drag(ScreenOf(thing), to, 15);
        _player.Seconds(0.5);
    }

    private void Choose(WeddingStepType type, int group)
    {
        Tap(SceneObject.FindAll<WeddingSelectTypeItem>().Find(i => i.type == type)!);
        Assert.True(_player.Until(static () => Find<WeddingSelectDancerView>() is not null && LumoMainController.Instance.TouchEnable, 6));
        // It may lie outside the list's window.
        SceneObject.FindAll<WeddingSelectDancerItem>().Find(i => i.DancerIndex == group)!.OnButtonClick();
        Assert.True(_player.Until(static () => Find<ContestStepControl>() is not null && LumoMainController.Instance.TouchEnable, 6));
    }

    private VowstepUIControl Dance()
    {
        Choose(WeddingStepType.Modern, 1);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        _player.Seconds(5);
        return Find<VowstepUIControl>()!;
    }

    private static ContestStepItem Move(int number) => SceneObject.FindAll<ContestStepItem>().Find(i => i.StepData.index == number)!;

    private static List<ContestStepSelectItem> Places => Find<ContestStepControl>()!.m_SelectedList;

    private static string Chosen => string.Join(' ', Places.Select(static p => p.StepData?.index ?? 0));

    /// <summary>A dance needs most memory of all.</summary>
    [Fact]
    public void Nobody_who_dances_holds_the_place_of_the_ceremony()
    {
        Dance();
        var held = new Holders();
        Assert.All(held.All<SceneObject>().Where(static o => o.Name == "Ceremony"), o => Assert.Fail(held.PathTo(o)));
    }

    /// <summary>It comes right after the dance, and its picture takes an old computer a second to read.</summary>
    [Fact]
    public void The_next_curtain_is_ready_while_they_dance()
    {
        Dance();
        var curtain = Resources.Load<SceneObject>(WeddingLoadingControl.TemplatePath)!;
        Assert.All(curtain.GetAllInChildren<Image>(includeInactive: true), static i => Assert.True(i.Texture!.IsOnDevice));
    }

    /// <summary>Also at later weddings: a child that follows the hand, and does nothing else, sees a dance.</summary>
    [Fact]
    public void A_hand_leads_who_hesitates_to_a_dance()
    {
        The<GameRoleStateModel>().IsFtueFinished = true;
        for (var taps = 0; Find<VowstepUIControl>() is not { Object.ActiveInHierarchy: true }; taps++)
        {
            Assert.True(taps < 10, "The hand leads nowhere");
            Assert.True(_player.Until(static () => Find<SimpleClickGuide>() is not null, 15), "No hand");
            _player.Tap(InterfaceSpace.ToScreen(Find<NextStepGuide>()!.NextHint.Target!.Transform.Position));
            _player.Seconds(5);
        }
        Assert.All(Data.danceStepList, static m => Assert.True(m.index > 0));
    }

    [Fact]
    public void The_hand_that_leads_to_the_dance_hides_no_dancers_face()
    {
        The<GameRoleStateModel>().IsFtueFinished = true;
        Choose(WeddingStepType.Modern, 3);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Assert.True(_player.Until(static () => Find<SimpleClickGuide>() is not null && Find<NextStepGuide>()!.NextHint.Target == Find<ContestStepGoButton>()!.Object, 15));
        var hand = ScreenOf(Find<SimpleClickGuide>()!.hand);
        foreach (var head in SceneObject.FindAll<LumoRoleEntity>().Select(static p => p.Body.GetBone(LumoRoleBoneID.Head)!))
            Assert.True(Vector2.Distance(hand, Camera.Main!.WorldToScreen(head.ToWorld(new Vector3(0, 0.14f, 0))).AsVector2()) > 80);
    }

    [Fact]
    public void Taps_and_drags_put_a_dance_together_and_the_couple_dances_it()
    {
        Choose(WeddingStepType.Classical, 1);
        Assert.Equal((WeddingStepType.Classical, 1), (Data.stepType, Data.dancerIndex));
        var go = Find<ContestStepGoButton>()!;
        // Grey things are still.
        Assert.False(go.isTweenScaleing);
        for (var i = 0; i < 3; i++) Tap(Move(1));
        Assert.Equal(("1 1 0 0", false), (Chosen, Move(1).UseEnable));
        Drag(Move(3), ScreenOf(Places[3]));
        Drag(Places[3], ScreenOf(Places[0]));
        Assert.Equal("3 1 0 1", Chosen);
        Drag(Places[1], ScreenOf(Places[1]) - new Vector2(0, 300));
        Assert.Equal(("3 0 0 1", true), (Chosen, Move(1).UseEnable));
        Tap(Move(2));
        Tap(go);
        Assert.Equal(("3 2 0 1", false), (Chosen, go.ButtonEnable));
        Drag(Move(3), ScreenOf(Places[2]));
        Tap(go);
        Assert.Equal("classical_003 classical_002 classical_003 classical_001", string.Join(' ', Data.danceStepList.Select(static m => m.GetItemID())));
        Assert.Equal(["SelectType", "SelectDancer", "SelectStep"], _steps);

        // Four moves of twelve beats, at 112 beats a minute, after three seconds of counting.
        var (start, length) = (Time.Now, 3 + 4 * 12 * 60 / 112.0);
        Assert.True(_player.Until(() => _steps.Contains("Dance"), 40));
        Assert.Equal(length, Time.Now - start, 0.3);
        Assert.Null(SceneObject.FindFirst<ContestStepControl>());
        // The dance's tempo ends with it: games follow.
        var people = Find<WeddingRoleControl>()!;
        Assert.All(people.girlList.Append(people.Girl!), static p => Assert.Equal(1, p.Animation.animator.Speed));
    }

    /// <summary>Also in a window that is hardly wider than high.</summary>
    [Theory]
    [InlineData(WeddingStepType.Classical, 1)]
    [InlineData(WeddingStepType.Modern, 5)]
    public void New_groups_are_seen_whole(WeddingStepType type, int firstSeen)
    {
        _player.Platform.ScreenSize = new(1024, 768);
        _player.Seconds(0.1);
        Tap(SceneObject.FindAll<WeddingSelectTypeItem>().Find(i => i.type == type)!);
        Assert.True(_player.Until(static () => Find<WeddingSelectDancerView>() is not null && LumoMainController.Instance.TouchEnable, 6));
        foreach (var group in SceneObject.FindAll<WeddingSelectDancerItem>().Where(g => g.DancerIndex >= firstSeen))
        {
            var half = group.Object.Rect!.Size.X / 2 * group.Transform.WorldScale.X / InterfaceSpace.Scale;
            Assert.InRange(ScreenOf(group).X, half, 1024 - half);
        }
    }

    /// <summary>Bride and groom while moves are picked, everybody in the dance: also with a single pair of friends, which has no dancers on the other side.</summary>
    [Theory]
    [InlineData(WeddingStepType.Classical, 2)]
    [InlineData(WeddingStepType.Modern, 6)]
    public void Whoever_dances_fills_the_middle_of_the_picture(WeddingStepType type, int group)
    {
        Choose(type, group);
        var people = Find<WeddingRoleControl>()!;
        var couple = (LumoRoleEntity[])[people.Girl!, people.Boy!];
        AssertInMiddle(couple);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        _player.Seconds(2);
        AssertInMiddle(people.girlList.Concat(people.boyList).Concat(couple).Where(static p => p.Object.ActiveInHierarchy));

        static void AssertInMiddle(IEnumerable<LumoRoleEntity> dancers)
        {
            var seen = dancers.Select(static p => Camera.Main!.WorldToViewport(p.Body.GetBone(LumoRoleBoneID.Head)!.Position).X).ToList();
            Assert.Equal(0.5, (seen.Min() + seen.Max()) / 2, 0.03);
        }
    }

    /// <summary>From near, too, and in any window; below the notes and above the list of moves.</summary>
    [Theory]
    [InlineData(1366)]
    [InlineData(1024)]
    public void Dancers_are_seen_from_the_hair_to_the_shoes(int width)
    {
        _player.Platform.ScreenSize = new(width, 768);
        Choose(WeddingStepType.Classical, 1);
        _player.Seconds(1);
        AssertWhole(0.26f);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        for (var i = 0; i < 12; i++)
        {
            _player.Seconds(1);
            AssertWhole(0);
        }
    }

    /// <summary>Above them is the sky, below them only the side of the stage.</summary>
    [Fact]
    public void A_row_that_fills_a_narrow_window_leaves_its_room_above()
    {
        _player.Platform.ScreenSize = new(1024, 768);
        Choose(WeddingStepType.Modern, 6);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        _player.Seconds(2);
        var shoe = Find<WeddingRoleControl>()!.Girl!.Dress.GetBone("Foot_Left")!;
        Assert.InRange(Camera.Main!.WorldToViewport(shoe.Position).Y, 0.02f, 0.2f);
    }

    /// <summary>Guests stay at the ends of a row and in its gaps, wherever the camera goes.</summary>
    /// <param name="expected">Guests and dancers from left to right.</param>
    [Theory]
    [InlineData(WeddingStepType.Modern, 1, 1024, "ggddgg")]
    [InlineData(WeddingStepType.Modern, 3, 1366, "ggdddgg")]
    [InlineData(WeddingStepType.Modern, 4, 1366, "ddddgd")]
    [InlineData(WeddingStepType.Modern, 6, 1024, "ddddgdd")]
    [InlineData(WeddingStepType.Classical, 3, 1366, "gddddddg")]
    public void The_party_is_seen_between_friends_who_dance(WeddingStepType type, int group, int width, string expected)
    {
        _player.Platform.ScreenSize = new(width, 768);
        Choose(type, group);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        var dancers = SceneObject.FindAll<LumoRoleEntity>().Where(static p => p.Object.ActiveInHierarchy).ToList();
        var guests = Enumerable.Range(1, 11).Select(static i => Find<WeddingVenue>()!.m_SceneRoot.FindBelow($"guest_{i:00}")!)
            .Where(static g => g.Transform.WorldScale.X > 0.5f).ToList();
        for (var i = 0; i < 12; i++)
        {
            _player.Seconds(1);
            var row = dancers.Select(static d => d.Object).Concat(guests).OrderBy(Across);
            Assert.Equal(expected, string.Concat(row.Select(p => guests.Contains(p) ? 'g' : 'd')));
            Assert.All(guests, static g => Assert.InRange(Across(g), 0.02f, 0.98f));
        }
        // Between dancers somebody would be hidden behind them.
        if (expected[0] == 'd') Assert.True(guests.Min(static g => g.Transform.Position.Z) > dancers.Min(static d => d.Transform.Position.Z) + 0.5f);

        static float Across(SceneObject person) => Camera.Main!.WorldToViewport(person.Transform.Position).X;
    }

    /// <summary>However near the camera comes to bride and groom.</summary>
    [Theory]
    [InlineData(WeddingStepType.Modern, 1, 1366)]
    [InlineData(WeddingStepType.Classical, 2, 1024)]
    [InlineData(WeddingStepType.Classical, 3, 1366)]
    public void The_whole_party_stays_when_the_dance_is_over(WeddingStepType type, int group, int width)
    {
        _player.Platform.ScreenSize = new(width, 768);
        Choose(type, group);
        foreach (var number in (int[])[1, 2, 3, 1]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        Assert.True(_player.Until(() => _steps.Contains("Dance"), 60));
        _player.Seconds(1.9);
        var party = Party();
        Assert.True(party.Count >= 6);
        for (var i = 0; i < 6; i++)
        {
            _player.Seconds(0.5);
            Assert.Equal(party, Party());
            Assert.All(party, static p => Assert.InRange(Camera.Main!.WorldToViewport(p.Transform.Position).X, 0.02f, 0.98f));
        }

        static List<SceneObject> Party() =>
        [
            .. SceneObject.FindAll<LumoRoleEntity>().Where(static p => p.Object.ActiveInHierarchy).Select(static p => p.Object),
            .. Enumerable.Range(1, 11).Select(static i => Find<WeddingVenue>()!.m_SceneRoot.FindBelow($"guest_{i:00}")!)
                .Where(static g => g.Transform.WorldScale.X > 0.5f),
        ];
    }

    /// <summary>Whoever stands beside the dancers moves their hands by a head's width and more, also while moves are tried.</summary>
    [Fact]
    public void Guests_party_with_the_dancers()
    {
        Choose(WeddingStepType.Modern, 3);
        AssertGuestsParty();
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        _player.Seconds(6);
        AssertGuestsParty();
    }

    private void AssertGuestsParty()
    {
        var hands = Enumerable.Range(1, 10).Select(static i => Find<WeddingVenue>()!.m_SceneRoot.FindBelow($"guest_{i:00}_hand"))
            .Where(static h => h?.Transform.WorldScale.X > 0.5f).ToList();
        Assert.NotEmpty(hands);
        var places = hands.ConvertAll(static _ => new List<Vector3>());
        for (var i = 0; i < 20; i++)
        {
            _player.Seconds(0.1);
            // A forearm hangs on its elbow: the hand is a little farther down.
            foreach (var (hand, seen) in hands.Zip(places)) seen.Add(hand!.Transform.ToWorld(new(0.1f, -0.1f, 0.1f)));
        }
        Assert.All(places, static seen => Assert.True(seen.Max(p => Vector3.Distance(p, seen[0])) > 0.15f));
    }

    /// <summary>However many dance, in any window and in every view.</summary>
    [Theory]
    [InlineData(WeddingStepType.Classical, 2, 1366)]
    [InlineData(WeddingStepType.Modern, 6, 1024)]
    public void The_shutter_covers_no_shoe(WeddingStepType type, int group, int width)
    {
        _player.Platform.ScreenSize = new(width, 768);
        Choose(type, group);
        foreach (var number in (int[])[1, 2, 4, 5]) Move(number).OnButtonClick();
        Find<ContestStepGoButton>()!.OnButtonClick();
        _player.Seconds(6);
        var shutter = Find<VowstepUIControl>()!.m_ShootButton;
        var shoes = SceneObject.FindAll<LumoRoleEntity>().Where(static p => p.Object.ActiveInHierarchy)
            .SelectMany(static p => new[] { p.Dress.GetBone("Foot_Left")!, p.Dress.GetBone("Foot_Right")! }).ToList();
        for (var i = 0; i < 24; i++)
        {
            _player.Seconds(0.5);
            foreach (var shoe in shoes)
                Assert.InRange(Vector2.Distance(Camera.Main!.WorldToScreen(shoe.Position).AsVector2(), ScreenOf(shutter)), 75, float.MaxValue);
        }
    }

    private static void AssertWhole(float low)
    {
        var people = Find<WeddingRoleControl>()!;
        foreach (var person in new[] { people.Girl!, people.Boy! })
            foreach (var bone in new[] { "Head", "Foot_Left", "Foot_Right" })
            {
                var seen = Camera.Main!.WorldToViewport(person.Dress.GetBone(bone)!.Position);
                Assert.InRange(seen.X, 0.02f, 0.98f);
                Assert.InRange(seen.Y, low, 0.9f);
            }
    }

    [Fact]
    public void Whoever_taps_a_move_twice_gets_it_once()
    {
        Choose(WeddingStepType.Classical, 1);
        Move(1).OnButtonClick();
        _player.Seconds(0.3);
        Move(1).OnButtonClick();
        Move(2).OnButtonClick();
        Assert.Equal("1 2 0 0", Chosen);
    }

    [Fact]
    public void Back_leads_back_and_the_first_decision_stands()
    {
        Choose(WeddingStepType.Modern, 6);
        _player.Back();
        Assert.True(_player.Until(static () => Find<WeddingSelectDancerView>() is not null && LumoMainController.Instance.TouchEnable, 6));
        SceneObject.FindAll<WeddingSelectDancerItem>()[0].OnButtonClick();
        _player.Back();
        Assert.True(_player.Until(static () => Find<ContestStepControl>() is not null && LumoMainController.Instance.TouchEnable, 6));
        Assert.Equal(["SelectType", "SelectDancer", "back from SelectStep", "SelectDancer"], _steps);
        _player.Back();
        Assert.True(_player.Until(static () => Find<WeddingSelectDancerView>() is not null && LumoMainController.Instance.TouchEnable, 6));
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonID == LumoUIButtonID.Wedding_Popup_Close)!.OnButtonClick();
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map", 20));
        Assert.Equal("back from SelectStep", _steps[^1]);
    }

    [Fact]
    public void The_hand_goes_with_its_move_when_the_list_scrolls()
    {
        The<GameRoleStateModel>().IsFtueFinished = false;
        Choose(WeddingStepType.Classical, 1);
        var hand = Find<QVGuideManager>()!.m_HandClick;
        var list = Find<ContestStepControl>()!.m_ScrollControl.ScrollRect;
        var before = hand.Transform.Position.X;
        // Not so far that the player has understood.
        _player.Drag(ScreenOf(Move(2)), ScreenOf(Move(2)) - new Vector2(40, 0), 10);
        Assert.InRange(list.Position.X, 0.01f, 0.1f);
        Assert.True(hand.ActiveInHierarchy && hand.Transform.Position.X < before);
    }

    [Fact]
    public void What_is_new_is_presented_once()
    {
        var known = The<GameSaveModule>().AchievementData.buttonLevelData;
        Choose(WeddingStepType.Classical, 3);
        Assert.Equal(2 + 7, known.count);
        Assert.Equal(0, Find<ContestStepControl>()!.m_ScrollControl.ScrollRect.Position.X, 3);
        Assert.True(known.Contains("classical_dancer_003") && known.Contains("classical_012") && !known.Contains("classical_005"));
        _player.Back();
        _player.Until(static () => LumoMainController.Instance.TouchEnable && Find<WeddingSelectDancerView>() is not null, 6);
        Assert.DoesNotContain(SceneObject.FindAll<DancerButtonState>(), static s => s.m_LevelLabel!.ActiveInHierarchy);
    }

    [Fact]
    public void A_pause_holds_dance_and_music_until_it_ends_in_any_way()
    {
        var dance = Dance();
        var music = SceneObject.FindAll<AudioSource>().Find(static s => s.ClipName == "dance_music_2")!;
        for (var i = 0; i < 2; i++)
        {
            Tap(dance.m_ShootButton);
            _player.Seconds(0.5);
        }
        Assert.Equal((7, 2), (dance.m_ShootCount, Data.textureList!.Count));
        dance.m_ButtonPause.OnButtonClick();
        _player.Seconds(1);
        var (now, note) = (Time.Now, dance.Process.m_Items[0].m_Image.FillAmount);
        _player.Seconds(30);
        Assert.Equal((now, note, false), (Time.Now, dance.Process.m_Items[0].m_Image.FillAmount, music.IsPlaying));
        // The note is the switch of the settings: sounds stay.
        var musicSwitch = Find<MusicToggleButtonView>()!;
        Tap(musicSwitch);
        Assert.Equal((true, false), (musicSwitch.soundManager.IsLayerMuted(SoundLayer.Music), musicSwitch.soundManager.IsLayerMuted(SoundLayer.Main)));
        _player.Back();
        _player.Seconds(1);
        Assert.True(Time.Now > now && music.IsPlaying);
        _player.Back();
        _player.Seconds(1);
        Find<WeddingPausePopup>()!.m_ButtonMap.OnButtonClick();
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Map", 20));
        Assert.Equal(1, Time.Scale);
        Assert.DoesNotContain("Dance", _steps);
    }

    /// <summary>Backs and closed eyes are for the dance, not for the card.</summary>
    [Fact]
    public void Photographers_tell_faces_from_backs_and_open_all_eyes()
    {
        Choose(WeddingStepType.Classical, 1);
        var (people, camera) = (Find<WeddingRoleControl>()!, Camera.Main!);
        people.Sample(new ContestStepData { type = WeddingStepType.Classical, index = 7 }, 0.05f);
        Assert.InRange(people.RateFaces(camera), 0.6f, 1);
        foreach (var dancer in (LumoRoleEntity[])[people.Girl!, people.Boy!]) dancer.Transform.LocalEuler += new Vector3(0, 180, 0);
        Assert.True(people.RateFaces(camera) < 0);

        people.Sample(new ContestStepData { type = WeddingStepType.Classical, index = 9 }, 5 / 12f);
        var lid = people.Boy!.Dress.GetBone("Lid_Left")!;
        Assert.NotEqual(Quaternion.Identity, lid.LocalRotation);
        people.OpenEyes();
        Assert.Equal(Quaternion.Identity, lid.LocalRotation);
    }

    /// <summary>Cards with narrow and wide places, whose photographs are cut off at the sides in some of them, and below in others.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(11)]
    public void However_they_dance_both_faces_are_seen_in_each_place_of_a_card(int design)
    {
        Choose(WeddingStepType.Modern, 1);
        var (people, camera, card) = (Find<WeddingRoleControl>()!, Camera.Main!, CardLayout.ReadAll()[design - 1]);
        var seen = SharedPart.Of(card.MaxSize.X / card.MaxSize.Y, card.photos.ConvertAll(static place => new Vector2(place[2], place[3])));
        var (screen, photograph) = CardMakerShoot.GetPart(Host.Platform.ScreenSize, card.MaxSize, float.MaxValue);
        foreach (var move in Enumerable.Range(1, 12))
        {
            people.Sample(new ContestStepData { type = WeddingStepType.Modern, index = move }, 0.4f);
            people.FrameFaces(camera, seen, ["Head", "Hand_Left", "Hand_Right", "Shin_Left", "Shin_Right"], 0.1f);
            foreach (var person in new[] { people.Girl!, people.Boy! })
            {
                var face = camera.WorldToViewport(person.Body.GetBone(LumoRoleBoneID.Head)!.ToWorld(new(0, 0.14f, 0.04f)));
                var (x, y) = ((face.X * screen.X - photograph.X) / photograph.W, (face.Y * screen.Y - photograph.Y) / photograph.W);
                Assert.InRange(MathF.Abs(x - seen.Photograph / 2), 0, seen.Width / 2);
                Assert.InRange(y, seen.Low, seen.High);
            }
        }
    }

    [Fact]
    public void No_friend_is_cut_through_at_the_edge_of_a_photograph_or_hidden_behind_the_bride()
    {
        Choose(WeddingStepType.Modern, 1);
        var (people, camera) = (Find<WeddingRoleControl>()!, Camera.Main!);
        var friend = people.girlList[0];
        var face = friend.Body.GetBone(LumoRoleBoneID.Head)!.ToWorld(new(0, 0.14f, 0.04f));
        var edge = camera.HalfHeightThrough(camera.FieldOfView) * 3;
        Assert.True(IsSeenFrom(0));
        Assert.False(IsSeenFrom(edge));
        people.TakeInEverybody();
        Assert.True(IsSeen());

        friend.Object.SetActive(true);
        camera.Transform.LookFrom(face + (people.Girl!.Dress.GetBone("Spine")!.Position - face) * 3, face);
        people.LeaveOutHidden(camera);
        Assert.False(IsSeen());

        bool IsSeenFrom(float side)
        {
            camera.Transform.LookFrom(face + new Vector3(side, 0, 3), face + new Vector3(side, 0, 0));
            people.LeaveOutHalves(camera, Vector2.One);
            return IsSeen();
        }

        bool IsSeen() => friend.Object.GetAllInChildren<Renderer>(includeInactive: true).TrueForAll(static part => part.Object.Layer != FaceView.HiddenLayer);
    }

    [Fact]
    public void Friends_who_dance_as_a_pair_are_photographed_together_or_not_at_all()
    {
        Choose(WeddingStepType.Classical, 3);
        var (people, camera, size) = (Find<WeddingRoleControl>()!, Camera.Main!, new Vector2(3, 2));
        var couple = people.Girl!.Transform.Position;
        for (var side = -4; side <= 4; side++)
        {
            people.Sample(new ContestStepData { type = WeddingStepType.Classical, index = 8 }, 0.4f);
            camera.Transform.LookFrom(couple + new Vector3(side, 1.2f, 4), couple);
            people.FrameDance(camera, size, SharedPart.Of(size.X / size.Y, [size]), FaceView.Dancing, withFriends: false);
            foreach (var (her, him) in people.girlList.Zip(people.boyList)) Assert.Equal(FaceView.IsSeen(her), FaceView.IsSeen(him));
            people.TakeInEverybody();
        }
    }

    [Fact]
    public void A_photograph_waits_for_faces_but_not_for_long()
    {
        var (screen, isFacing) = (Dance(), false);
        screen.ShootControl.SeesFaces = () => isFacing;
        screen.TakeShoot(screen.m_ShootButton);
        _player.Seconds(0.6);
        Assert.Empty(Data.textureList!);
        isFacing = true;
        _player.Frames(3);
        Assert.Single(Data.textureList!);

        isFacing = false;
        screen.TakeShoot(screen.m_ShootButton);
        _player.Seconds(1.3);
        Assert.Equal(2, Data.textureList!.Count);
    }

    [Fact]
    public void The_touch_that_pauses_a_dance_is_heard_whole_and_not_again_afterwards()
    {
        static int Taps() => SceneObject.FindAll<AudioSource>().Count(static s => s.IsPlaying && s.ClipName == "button_click_07");
        Dance().m_ButtonPause.PlayTapSound();
        WeddingPausePopup.Create();
        _player.Seconds(0.3);
        Assert.Equal((0, 1), (Time.Scale, Taps()));
        _player.Seconds(1);
        _player.Back();
        Assert.True(_player.Until(static () => Time.Scale == 1));
        Assert.Equal(0, Taps());
    }

    [Fact]
    public void A_pause_in_the_last_frame_of_the_dance_can_still_be_ended()
    {
        var dance = Dance();
        for (var frame = 0; dance.Object.ActiveInHierarchy && frame < 6000; frame++) _player.Frames(1);
        WeddingPausePopup.Create();
        _player.Seconds(2);
        Assert.DoesNotContain("Dance", _steps);
        _player.Back();
        Assert.True(_player.Until(() => _steps.Contains("DanceEnd"), 10));
    }
}
