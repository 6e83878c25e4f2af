using System.Numerics;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;
using Zelvora.ZVPlugins;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>The wedding from the curtain to the result, with the real scene.</summary>
public sealed class WeddingTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();
    private readonly TaskSystem _job = The<TaskRecordModel>().CurTaskSystems[0];

    public void Dispose() => _player.Dispose();

    private static T Find<T>() where T : Component => SceneObject.FindFirst<T>(includeInactive: true)!;

    private static WeddingRoleControl People => Find<WeddingRoleControl>();

    private void Enter()
    {
        The<TaskRecordModel>().CurSelectTask = _job;
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Vowstep" && LumoMainController.Instance.TouchEnable, 20));
    }

    private bool IsInOffice(double seconds = 20) => _player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, seconds);

    [Fact]
    public void The_couple_kisses_in_what_it_wears_on_the_chosen_stage()
    {
        (_job.WeddingData.index_Venue, _job.BouquetIndex) = (3, 4);
        Enter();
        Assert.NotNull(SceneObject.Find("stage_003"));
        Assert.NotNull(SceneObject.Find("bouquets_004"));
        Assert.Equal(People.Girl!.Transform.Position, People.Boy!.Transform.Position);
        Assert.Superset(_job.CustomersRoleData[0].CharacterDressDatas.ToHashSet(), People.Girl.Dress.GetAllDressIds().ToHashSet());
        _player.Seconds(4.6);
        var (her, his) = (HeadOf(People.Girl), HeadOf(People.Boy));
        Assert.True(Vector3.Distance(her, his) < 0.4f, $"Their heads are {Vector3.Distance(her, his)} m apart");
        Assert.True(_player.Until(static () => SceneObject.Find("dance_003") is not null, 10));
        Assert.Null(SceneObject.Find("stage_003"));
    }

    private static Vector3 HeadOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Head)!.Position;

    /// <summary>Who is on the stage, and where: M main, C classical, D modern, O opening place, - hidden; bride and groom, then four of each.</summary>
    [Theory]
    [InlineData(WeddingStepType.Classical, 1, "M0 M0 ---- ----")]
    [InlineData(WeddingStepType.Classical, 3, "M0 M0 C0C1-- C0C1--")]
    [InlineData(WeddingStepType.Modern, 1, "M1 M2 ---- ----")]
    [InlineData(WeddingStepType.Modern, 2, "M0 - D0D1-- ----")]
    [InlineData(WeddingStepType.Modern, 5, "- M0 ---- D2D3D4D5")]
    [InlineData(WeddingStepType.Modern, 6, "M1 M2 D2D4-- D3D5--")]
    [InlineData(WeddingStepType.Modern, 7, "M0 M0 O0O1O2O3 O0O1O2O3")]
    public void Each_group_of_dancers_has_its_places(WeddingStepType type, int group, string expected)
    {
        Enter();
        People.SetDancerInfo(type, group);
        People.UpdateMainPalace();
        People.UpdateDancerPalace();
        People.HideDancer();
        Assert.Equal(expected, $"{PlaceOf(People.Girl!)} {PlaceOf(People.Boy!)} {string.Concat(People.girlList.Select(PlaceOf))} {string.Concat(People.boyList.Select(PlaceOf))}");
    }

    private static string PlaceOf(LumoRoleEntity person)
    {
        if (!person.Object.ActiveInHierarchy) return "-";
        var place = person.Object.Parent!.Name;
        return $"{(place[0] == 'm' && place[1] == 'o' ? 'D' : char.ToUpperInvariant(place[0]))}{place[^1]}";
    }

    [Fact]
    public void A_wedding_counts_once_its_card_is_done()
    {
        _job.WeddingData.miniGameType = WeddingSaveData.Skip;
        // Two wishes came true, though nobody pressed the tick, and one was left alone.
        _job.TaskItemsList = [new TaskItem(TaskType.BridalSaloon, new TaskTargetItem { TargetItem = "dress", IconName = "heart", Complete = true })];
        The<GameRoleStateModel>().IsFtueFinished = true;
        _job.TaskItemsChildList = [new TaskItem(TaskType.Spa, new TaskTargetItem { TargetItem = "mask", IconName = "heart", Complete = true }), new TaskItem(TaskType.DJs)];
        Enter();
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(IsInOffice(30));
        Assert.True(_job.WeddingPlayed);
        var result = The<GameSaveModule>().WeddingResultData!;
        Assert.Equal((_job.CustomerKey, _job, false), (result.roleName, result.taskData, result.weddingFinishedEnable));
        Assert.NotNull(SceneObject.FindFirst<WeddingResultControl>());
        Assert.Equal(10, Assert.Single(The<GameSaveModule>().CardData.cardDataList).score);
        var rows = SceneObject.FindAll<WeddingResultItem>();
        Assert.Equal((_job.GetTaskCount() + 1, 25), (rows.Count, rows[^1].Score));
        // Whoever can't read is shown the way out, and no hand on the desk below it takes that one's turn.
        Assert.True(_player.Until(static () => SceneObject.FindFirst<SimpleClickGuide>()?.GetInParents<WeddingResultControl>() is not null, 25));
    }

    /// <summary>Below the result only its sound was noticed, and the new day's couples led away from it.</summary>
    [Fact]
    public void What_a_wedding_won_is_handed_over_between_its_result_and_the_new_day()
    {
        (_job.WeddingData.miniGameType, The<GameRoleStateModel>().IsFtueFinished) = (WeddingSaveData.Skip, true);
        foreach (var job in The<ScheduleManager>().GetCurDayMission()) job.MissionComplete = job != _job;
        ZVPSocial.ReportProgress(GameCenterData.Medals.First()[0], 100);
        Enter();
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(IsInOffice(30));
        var medals = SceneObject.FindFirst<MedalCeremony>()!;
        while (IsCovered())
        {
            if (SceneObject.FindFirst<SimpleClickGuide>() is { } hand) _player.Tap(InterfaceSpace.ToScreen(hand.Transform.Position));
            _player.Until(() => medals.IsShowing || !IsCovered(), 3);
            Assert.False(medals.IsShowing);
        }
        Assert.True(_player.Until(() => medals.IsShowing, 3));
        Assert.False(_player.Until(static () => LumoMainController.isPopupShowing, 1.5));
        Assert.True(_player.Until(static () => SceneObject.FindFirst<LevelUpEffectPopup>() is not null, 3));

        static bool IsCovered() => SceneObject.FindFirst<WeddingResultManager>() is not null;
    }

    [Fact]
    public void Who_leaves_early_has_no_result_and_finds_the_couple_waiting()
    {
        Enter();
        var bride = People.Girl!;
        var friends = Friends();
        // Those whom the player dressed are there.
        Assert.Contains(_job.GameSecondaryRoleDb.BridesmaidData.CharacterHairDatas[0], People.girlList[0].Dress.GetAllDressIds());
        Assert.Contains(_job.GameSecondaryRoleDb.GroomsmanData.CharacterHairDatas[0], People.boyList[0].Dress.GetAllDressIds());
        // In a photograph, the same hair twice looks like the same person twice.
        var hair = _job.CustomersRoleData.Concat(_job.WeddingData.bridesmaids).Concat(_job.WeddingData.groomsmen)
            .SelectMany(static p => p.CharacterHairDatas).Select(static h => h[..h.LastIndexOf('_')]).ToList();
        Assert.Equal(hair.Distinct(), hair);
        _player.Back();
        // Nothing that still ends behind the curtain counts.
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(IsInOffice());
        Assert.False(The<GameSaveModule>().WeddingResultData!.weddingFinishedEnable || _job.WeddingPlayed);
        Assert.False(bride.IsDestroyed);
        Assert.Null(SceneObject.FindFirst<WeddingResultManager>());
        Enter();
        Assert.Equal(friends, Friends());

        static string Friends() =>
            string.Join(' ', People.girlList.Concat(People.boyList).SelectMany(static f => f.Dress.GetAllDressIds()).Order());
    }

    /// <summary>Kiss, dance and photographs would be gone with it.</summary>
    [Fact]
    public void A_single_back_key_doesnt_throw_the_card_away()
    {
        Enter();
        Assert.True(_player.Until(static () => SceneObject.FindFirst<WeddingSelectTypeView>() is not null, 20));
        SceneObject.Destroy(Find<WeddingSelectTypeView>().Object);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.DanceEnd);
        Assert.True(_player.Until(static () => Find<VowstepSceneManager>().m_CardEditManager.Object.ActiveInHierarchy && LumoMainController.Instance.TouchEnable, 20));
        _player.Back();
        _player.Seconds(1);
        Assert.NotNull(SceneObject.FindFirst<WeddingPausePopup>());
        _player.Back();
        _player.Seconds(2);
        Assert.Null(SceneObject.FindFirst<WeddingPausePopup>());
        Assert.Equal(("Vowstep", true), (SceneHost.Active!.Name, Find<VowstepSceneManager>().m_CardEditManager.Object.ActiveInHierarchy));
    }

    [Fact]
    public void A_game_beside_the_wedding_leads_to_the_result_and_one_that_fails_doesnt_lose_it()
    {
        var starts = 0;
        WeddingSignals.WiddingLoadingFinishSingal.AddListener(() => starts++);
        SceneHost.Register("WeddingFlower", static () => new SceneObject("Toss").Add<SilentGame>());
        _job.WeddingData.miniGameType = "WeddingFlower";
        Enter();
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(_player.Until(() => starts > 0, 5));
        Assert.False(Find<VowstepSceneManager>().m_SceneRoot.ActiveSelf);
        // The wedding behind it neither leaves nor loads a second game.
        _player.Back();
        _player.Seconds(1);
        Assert.Equal((1, "WeddingFlower"), (starts, SceneHost.Active!.Name));
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
        Assert.True(IsInOffice(30));
        Assert.True(_job.WeddingPlayed);

        SceneHost.Register("WeddingPhoto", static () => throw new InvalidOperationException("No studio"));
        var next = The<TaskRecordModel>().CurTaskSystems.Find(j => j != _job) ?? _job;
        (next.WeddingPlayed, next.WeddingData.miniGameType) = (false, "WeddingPhoto");
        The<TaskRecordModel>().CurSelectTask = next;
        LumoMainController.EnterScene(LumoSceneID.Vowstep);
        Assert.True(_player.Until(static () => SceneHost.Active!.Name == "Vowstep" && LumoMainController.Instance.TouchEnable, 20));
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        Assert.True(IsInOffice(30));
        Assert.True(next.WeddingPlayed);
    }

    /// <summary>The first decision stands, and only a kept photograph reaches the user's pictures.</summary>
    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_photograph_is_kept_or_put_away(bool isKept, bool hasRoom, int files)
    {
        Enter();
        if (!hasRoom)
        {
            Directory.Delete(Host.Settings.CacheFolder, recursive: true);
            File.WriteAllText(Host.Settings.CacheFolder, "");
        }

        var view = WeddingShootControl.Create(SceneObject.FindWithTag("Canvas_UI")!);
        var ends = 0;
        view.OnFinish += () => ends++;
        _player.Seconds(1);
        (isKept ? view.m_ButtonSave : view.m_ButtonClose).OnButtonClick();
        (isKept ? view.m_ButtonClose : view.m_ButtonSave).OnButtonClick();
        Assert.True(_player.Until(() => ends > 0, 5));
        _player.Seconds(1);
        Assert.Equal((1, files), (ends, Directory.Exists(Host.Settings.PicturesFolder) ? Directory.GetFiles(Host.Settings.PicturesFolder).Length : 0));
        Assert.True(view.IsDestroyed);
    }

    [Fact]
    public void Shots_that_are_missing_are_taken_after_the_dance_and_none_without_one()
    {
        Enter();
        var (shots, data) = (Find<WeddingScreenShoot>(), Find<WeddingScreenShoot>().m_SceneData);
        shots.SetShootSize(4, 3, 3);
        Shoot();
        Assert.Empty(data.textureList!);
        data.danceStepList = [new ContestStepData { index = 2 }];
        shots.Kiss = new Texture(64, 48);
        Shoot();
        // The kiss comes first: there may be room for one only.
        Assert.Equal((3, 64), (data.textureList!.Count, data.textureList[0].Width));
        var portrait = shots.m_GirlTexture!;
        Assert.Equal(((int)(portrait.Height * 190 / 231f), (int)Host.Platform.ScreenSize.Y), (portrait.Width, portrait.Height));
        Assert.False(People.Girl!.Object.ActiveSelf || People.Boy!.Object.ActiveSelf);

        void Shoot()
        {
            var isDone = false;
            shots.StartRoutine(LumoWait.WaitForYield(shots.Play(1), () => isDone = true));
            Assert.True(_player.Until(() => isDone, 5));
        }
    }

    [Fact]
    public void A_card_can_show_the_kiss_also_when_the_player_has_taken_all_photographs()
    {
        Enter();
        var (shots, data) = (Find<WeddingScreenShoot>(), Find<WeddingScreenShoot>().m_SceneData);
        data.danceStepList = [new ContestStepData { index = 2 }];
        shots.SetShootSize(4, 3, 0);
        shots.Kiss = new Texture(64, 48);
        var isDone = false;
        shots.StartRoutine(LumoWait.WaitForYield(shots.Play(1), () => isDone = true));
        Assert.True(_player.Until(() => isDone, 5));
        Assert.Equal(data.kiss, Assert.Single(data.textureList!));
    }

    /// <summary>Only the men dance, and the player has taken all photographs of it but one.</summary>
    [Fact]
    public void A_card_can_always_show_the_bride_beside_the_groom()
    {
        Enter();
        var (shots, data) = (Find<WeddingScreenShoot>(), Find<WeddingScreenShoot>().m_SceneData);
        data.danceStepList = [new ContestStepData { type = WeddingStepType.Modern, index = 2 }];
        People.SetDancerInfo(WeddingStepType.Modern, 5);
        People.UpdateMainPalace();
        Assert.False(People.Girl!.Object.ActiveInHierarchy);
        shots.SetShootSize(4, 3, 1);
        shots.Kiss = null;
        var isDone = false;
        shots.StartRoutine(LumoWait.WaitForYield(shots.Play(0), () => isDone = true));
        Assert.True(_player.Until(() => data.textureList!.Count > 0, 5));
        Assert.True(People.Girl.Object.ActiveInHierarchy && People.Boy!.Object.ActiveInHierarchy);
        Assert.True(_player.Until(() => isDone, 5));
        Assert.Single(data.textureList!);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(5, false)]
    public void Photographs_of_a_dance_show_only_who_danced(int group, bool isHers)
    {
        Enter();
        var (shots, data) = (Find<WeddingScreenShoot>(), Find<WeddingScreenShoot>().m_SceneData);
        data.danceStepList = [new ContestStepData { type = WeddingStepType.Modern, index = 2 }];
        People.SetDancerInfo(WeddingStepType.Modern, group);
        shots.SetShootSize(4, 3, 2);
        shots.Kiss = null;
        shots.StartRoutine(shots.Play(0));
        // The first one is the couple's portrait.
        Assert.True(_player.Until(() => data.textureList!.Count == 2, 5));
        Assert.Equal((isHers, !isHers), (People.Girl!.Object.ActiveInHierarchy, People.Boy!.Object.ActiveInHierarchy));
        Assert.True(SceneObject.FindAll<LumoRoleEntity>().Count(static p => p.Object.ActiveInHierarchy) > 1);
    }

    /// <summary>Without the shadow, two faces of one colour would be one on the picture; on a face that nobody kisses it would be a stain.</summary>
    [Fact]
    public void A_kissed_face_lies_in_a_shadow_and_eyes_are_closed()
    {
        Enter();
        People.AwaitKiss();
        _player.Frames(1);
        Assert.Equal(0, Shadow(People.Boy!));
        Assert.Equal(0, Pursed(People.Girl!));
        People.TakeKiss();
        Assert.InRange(Shadow(People.Boy!), 0.5f, 2);
        Assert.All([People.Girl!, People.Boy!], static person => Assert.Equal((1, Vector2.One), (Pursed(person), person.Get<Eyelids>()!.Shut)));

        // Whoever dances with friends has the other one hidden in the same place.
        People.Boy!.Object.SetActive(false);
        _player.Frames(1);
        Assert.Equal(0, Pursed(People.Girl!));
        People.Boy.Object.SetActive(true);
        People.Girl!.Object.SetActive(false);
        _player.Frames(1);
        Assert.Equal((0, 0), (Shadow(People.Boy), Pursed(People.Boy)));

        static float Pursed(LumoRoleEntity person) =>
            person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.TryGetVector("_Kisses", out var kisses) ? kisses.X : -1;
        static float Shadow(LumoRoleEntity person) =>
            person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.TryGetVector("_BeforeUp", out var up) ? up.AsVector3().Length() : -1;
    }

    /// <summary>A shadow that stays between the feet makes people float.</summary>
    [Fact]
    public void The_ground_is_dark_below_the_foot_that_stands_and_not_below_the_one_that_kicks()
    {
        Enter();
        WeddingRoleControl.Pose([People.Boy], AnimationConfig.Get("player02@dance_s_09"), 0.18f);
        _player.Frames(1);
        var (standing, kicking) = (Sole("Right"), Sole("Left"));
        Assert.InRange(standing.Near, 0.8f, 1.01f);
        Assert.InRange(standing.Away, 0, 0.1f);
        Assert.InRange(kicking.Near, 0, 0.4f);

        (float Near, float Away) Sole(string side)
        {
            Assert.True(People.Boy!.Shadow!.ShadowMaterial!.TryGetVector($"_{side}Sole", out var sole));
            var foot = People.Boy.Object.FindBelow("Foot_" + side)!.Transform.Position;
            return (new Vector2(sole.Z, sole.W).Length(), Vector2.Distance(new Vector2(sole.X, sole.Y), new Vector2(foot.X, foot.Z)));
        }
    }

    /// <summary>What shows of an eyeball beside closed lids is dark; behind open ones it would be a hole in the face.</summary>
    [Fact]
    public void Who_blinks_in_a_photograph_is_shown_with_whole_eyes()
    {
        Enter();
        WeddingRoleControl.Pose([People.Girl], AnimationConfig.Get("player01@couple_02"), 0.42f);
        _player.Frames(1);
        var lids = People.Girl!.Get<Eyelids>()!;
        Assert.Equal(Vector2.One, lids.Shut);
        People.OpenEyes();
        Assert.Equal(Vector2.Zero, lids.Shut);
    }

    /// <summary>A soft change to another clip takes a second.</summary>
    [Fact]
    public void No_eye_stays_half_closed_while_clips_change()
    {
        Enter();
        WeddingRoleControl.Pose([People.Girl], AnimationConfig.Get("player01@couple_02"), 0.42f);
        _player.Frames(1);
        // In a laugh the lower one comes up to meet the upper.
        Transform[] lids = [People.Girl!.Dress.GetBone("Lid_Left")!, People.Girl.Dress.GetBone("Lower_Lid_Left")!];
        var animator = People.Girl.Animation.animator;
        Assert.True(animator.CrossFade(animator.Controller!.Placeholder!, 0.3f));
        for (var frame = 0; frame < 80; frame++)
        {
            _player.Frames(1);
            Assert.False(lids.Sum(static lid => float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(lid.LocalRotation.W))))) is > 10 and < 32);
        }
        Assert.Equal(Vector2.Zero, People.Girl.Get<Eyelids>()!.Shut);
    }

    /// <summary>Clips write only the bones that they move.</summary>
    [Fact]
    public void A_lower_lid_that_no_clip_moves_stays_in_the_face()
    {
        Enter();
        People.Girl!.Animation.animator.Enabled = false;
        var (upper, lower) = (People.Girl.Dress.GetBone("Lid_Left")!, People.Girl.Dress.GetBone("Lower_Lid_Left")!);
        var place = lower.LocalPosition;
        lower.LocalPosition += new Vector3(0, 0.0001f, 0);
        for (var frame = 0; frame < 30; frame++)
        {
            upper.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(25));
            _player.Frames(1);
        }
        Assert.True(Vector3.Distance(place, lower.LocalPosition) < 0.004f);
    }

    /// <summary>What an office's preparation may ask for: its picture exists, and the choice of the same thing fulfils it.</summary>
    [Fact]
    public void Wishes_for_preparations_have_pictures_and_the_keys_of_their_choices()
    {
        TaskTargetItem[] wishes =
        [
            WeddingTaskConfigData.CreateVenueItem(2), WeddingTaskConfigData.CreateDJItem(), WeddingTaskConfigData.CreateCardItem([7]),
            WeddingTaskConfigData.CreateCakeItem(), WeddingTaskConfigData.CreateTargetCakeItem(CakeCategory.Shape, 3),
        ];
        Assert.All(wishes, static w => Assert.NotNull(Resources.Load<Sprite>(w.IconName)));
        Assert.Equal(("choose_vence_02", "choose_card_07"), (wishes[0].TargetItem, wishes[2].TargetItem));
        Assert.InRange(WeddingTaskConfigData.GetShopIndex(wishes[3].TargetItem), 1, 3);
        Assert.Equal(WeddingTaskConfigData.GetTaskCakeID(1, CakeCategory.Shape, 3), wishes[4].TargetItem);
    }

    private sealed class SilentGame : LumoGenericSceneBase
    {
        protected override bool OnBackButtonPress() => true;
    }
}
