using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Persistence;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class JobTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_jobs_follow_their_script()
    {
        var jobs = The<TaskRecordModel>().CurTaskSystems;
        string Tasks(int i) => string.Join(" ", jobs[i].TaskItemsList.Select(static t => t.TaskType + string.Concat(t.TaskTargetItems.Select(static x => ":" + x.TargetItem))));
        Assert.Equal("BridalSaloon", Tasks(0));
        Assert.Equal((1, WeddingSaveData.Skip), (jobs[0].WeddingData.index_Venue, jobs[0].WeddingData.miniGameType));
        Assert.Equal("GroomSaloon Cake Venue", Tasks(2));
        Assert.Equal((45, 0), (jobs[2].AddHeardNum, jobs[2].WeddingData.index_Venue));
        Assert.Equal("BridalSaloon:earrings ThanksCard BeautyArtist_boy", Tasks(3));
        Assert.Equal(jobs.Count, jobs.Select(static j => j.CustomerKey).Distinct().Count());
        Assert.All(jobs, static job =>
        {
            Assert.InRange(job.TaskItemsChildList!.Count, 1, 4);
            Assert.DoesNotContain(job.TaskItemsChildList, t => job.TaskItemsList.Exists(f => f.TaskType == t.TaskType));
            Assert.Equal(2, job.CustomersRoleData.Count);
        });
    }

    [Theory]
    [InlineData("Venue", "BeautyArtist|BeautyArtist_boy BridalSaloon|GroomSaloon Bridesmaids|BestMan")]
    [InlineData("BridalSaloon BeautyArtist_boy", "BeautyArtist GroomSaloon Bridesmaids|BestMan")]
    [InlineData("BestMan GroomSaloon BridalSaloon", "BeautyArtist|BeautyArtist_boy Bridesmaids")]
    [InlineData("BestMan Bridesmaids BeautyArtist BeautyArtist_boy GroomSaloon BridalSaloon", "")]
    public void The_second_list_has_what_the_first_leaves_out_and_of_two_alike_one(string first, string second)
    {
        var pairs = second.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var seen = new HashSet<TaskType>();
        for (var i = 0; i < 60; i++)
        {
            var types = TaskLists.CreateSecond([.. first.Split(' ').Select(static t => new TaskItem(Enum.Parse<TaskType>(t)))]).ConvertAll(static t => t.TaskType);
            types.RemoveAll(static t => t.IsBounsTask());
            Assert.All(pairs, p => Assert.InRange(types.Count(t => p.Split('|').Contains(t.ToString())), pairs.Length > 2 ? 0 : 1, 1));
            seen.UnionWith(types);
        }
        Assert.Equal(second.Split(' ', '|').Order(), seen.Select(static t => t.ToString()).DefaultIfEmpty("").Order());
    }

    [Fact]
    public void A_wedding_counts_even_if_the_lid_is_slammed_before_its_result_is_closed()
    {
        var job = The<ScheduleManager>().GetCurDayMission()[0];
        The<TaskRecordModel>().CurSelectTask = job;
        The<GameTaskManager>().CompleteTask(job.TaskItemsList[0].TaskType);
        // Wishes of the second list are no achievement.
        job.TaskItemsChildList = [new TaskItem(TaskType.Spa, new TaskTargetItem { Complete = true }) { TaskCompleteState = true }];
        The<GameTaskManager>().NoteWeddingPlayed();
        for (var start = 0; start < 2; start++)
        {
            _game.Restart(properly: false);
            Assert.Equal((1, 10, 2), (The<GameSaveModule>().LevelData.TotalCompleteNum, The<GameSaveModule>().LevelData.ScoreNum, The<ScheduleManager>().ScheduleData.CurDayNum));
            Assert.True(The<GameRoleStateModel>().IsFtueFinished);
            var counts = The<GameCenterData>();
            Assert.Equal((1, 0), (counts.GetItemCount(GameCenterData.KEY_WEDDINGGURU), counts.GetItemCount(GameCenterData.KEY_EAGERTOPLEASE)));
        }
    }

    [Fact]
    public void Every_kind_of_task_counts_for_the_medal_that_wants_them_all()
    {
        var job = The<TaskRecordModel>().CurSelectTask = The<ScheduleManager>().GetCurDayMission()[0];
        job.TaskItemsList = [.. Enum.GetValues<TaskType>().Except([TaskType.None]).Select(static t => new TaskItem(t) { TaskCompleteState = true })];
        The<GameTaskManager>().HandInWedding(0);
        Assert.Equal(12, The<GameCenterRecordModel>().GetReached(GameCenterData.KEY_THOROUGHPLANNER));
    }

    [Fact]
    public void Tasks_of_one_kind_are_for_one_side_or_both()
    {
        foreach (var create in new[] { TaskWishes.CreateDressUpTask, TaskWishes.CreateSecondryDressUpTask, TaskWishes.CreateMakeUpTask, TaskWishes.CreateSpaTask })
        {
            var drawn = Enumerable.Range(0, 60).Select(_ => string.Join(' ', create().Select(static t => t.TaskType))).ToHashSet();
            Assert.Equal((2, 2), (drawn.Count(static d => !d.Contains(' ')), drawn.Count(static d => d.Contains(' '))));
        }
        var unknown = (TaskType)99;
        Assert.Equal(("", "", "", LumoSceneID.None), (unknown.IconPath(), unknown.AnyRequestIcon(), unknown.TitleName(), unknown.TargetScene()));
    }

    [Fact]
    public void A_change_that_fails_in_a_scene_leaves_job_and_progress_as_stored()
    {
        var model = The<TaskRecordModel>();
        var job = model.CurSelectTask = model.CurTaskSystems[3];
        var (bride, cake) = (job.GetRole(GameRoleID.Girl)!, job.WeddingData.cakeData);
        var (dress, worn, shape) = (bride.CharacterDressDatas, bride.CharacterDressDatas.ToArray(), cake.GetIndex(CakeCategory.Shape));
        model.Change(() => job.WeddingData.index_DJ = 2);
        Assert.Throws<InvalidOperationException>(() => model.Change(() =>
        {
            dress.Clear();
            cake.SetIndex(CakeCategory.Shape, shape + 1);
            job.WeddingData.index_DJ = 3;
            The<ScheduleManager>().CreateNewCircle();
            throw new InvalidOperationException("meant to fail");
        }));
        Assert.Same(job, model.CurTaskSystems[3]);
        Assert.Same(dress, bride.CharacterDressDatas);
        Assert.Equal(worn, dress);
        Assert.Equal((2, shape), (job.WeddingData.index_DJ, cake.GetIndex(CakeCategory.Shape)));
        Assert.Same(model.CurTaskSystems[0], Assert.Single(The<ScheduleManager>().GetCurDayMission()));
        Assert.Equal(JsonMapper.ToJson(model.GetState()), JsonMapper.ToJson(The<IGameDB>().LoadState<TaskRecordData>()));
    }

    [Fact]
    public void A_sync_keeps_the_couples_and_the_days_jobs()
    {
        var store = The<IGameDB>();
        var jobs = The<TaskRecordModel>().CurTaskSystems.ToList();
        var (today, bride) = (The<ScheduleManager>().GetCurDayMission()[0], jobs[0].GetRole(GameRoleID.Girl)!);
        var updates = store.GetOutdatedData().playerData;
        store.SetSyncStatus(SyncStatus.InProgress, SyncStatus.Updated);
        Assert.True(store.SyncState("TaskRecordState", updates["TaskRecordState"].Replace("\"missionID\":-1", "\"missionID\":5", StringComparison.Ordinal)));
        Assert.True(store.SyncState("GameSaveData", updates["GameSaveData"]));
        The<SyncStatesSignal>().Dispatch(["TaskRecordState", "GameSaveData"]);

        Assert.Equal(jobs, The<TaskRecordModel>().CurTaskSystems);
        Assert.Same(bride, jobs[0].GetRole(GameRoleID.Girl));
        Assert.Same(today, Assert.Single(The<ScheduleManager>().GetCurDayMission()));
        Assert.Equal(5, today.missionID);
        Assert.All(The<ScheduleManager>().ScheduleData.ScheduleElements, static day => Assert.NotEmpty(day.CustomsTask));
    }

    [Fact]
    public void A_wish_is_open_again_when_the_item_is_taken_off_and_only_something_new_fulfils_it()
    {
        var job = The<TaskRecordModel>().CurTaskSystems[3];
        The<TaskRecordModel>().CurSelectTask = job;
        var earrings = job.GetTaskItem(TaskType.BridalSaloon)!.TaskTargetItems[0];
        var bride = job.GetRole(GameRoleID.Girl)!;
        var withdrawn = 0;
        The<CancelTargetItemSignal>().AddListener(_ => withdrawn++);

        bride.CharacterDressDatas.Add("bride_earrings_002");
        The<UseItemSignal>().Dispatch(TaskType.BridalSaloon, "itemcancel");
        Assert.False(earrings.Complete);
        The<UseItemSignal>().Dispatch(TaskType.BridalSaloon, "earrings");
        Assert.True(earrings.Complete);
        The<UseItemSignal>().Dispatch(TaskType.BridalSaloon, "veil");
        Assert.True(earrings.Complete);
        bride.CharacterDressDatas.Remove("bride_earrings_002");
        The<UseItemSignal>().Dispatch(TaskType.BridalSaloon, "itemcancel");
        Assert.Equal((false, 1), (earrings.Complete, withdrawn));
    }

    [Fact]
    public void A_bridesmaid_gets_her_flowers_from_the_player_alone()
    {
        var job = The<TaskRecordModel>().CurSelectTask = The<TaskRecordModel>().CurTaskSystems[3];
        var flowers = new TaskTargetItem { TargetItem = "bouquets" };
        job.TaskItemsList = [new TaskItem(TaskType.Bridesmaids, flowers)];
        The<UseItemSignal>().Dispatch(TaskType.Bridesmaids, "itemcancel");
        Assert.False(flowers.Complete);
        job.BouquetIndex = 3;
        The<UseItemSignal>().Dispatch(TaskType.Bridesmaids, "bouquets");
        The<UseItemSignal>().Dispatch(TaskType.Bridesmaids, "itemcancel");
        Assert.True(flowers.Complete);
    }

    [Theory]
    [InlineData(0, 50, 1)]
    [InlineData(9, 10, 1)]
    [InlineData(27, 20, 3)]
    [InlineData(500, 50, 5)]
    public void The_longer_the_game_was_closed_the_more_planners_gain(int hours, int rank, int rows)
    {
        var ranking = The<RankSaveModule>().RankData;
        Assert.Equal(49, ranking.items.Count);
        Assert.Equal((50, 1), (ScheduleManager.getRank(0), ScheduleManager.getRank(3000)));
        var before = ranking.items.ToDictionary(static r => r.RoleId, static r => r.InitScore);
        The<RankGLDManager>().UpgradeRankData(hours, rank);
        Assert.Equal(rows, ranking.items.Count(r => r.InitScore > before[r.RoleId]));
        Assert.Equal(ranking.items.OrderByDescending(static r => r.InitScore), ranking.items);
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("1766520000", "2025-12-23T20:00:00Z")]
    [InlineData("2025-12-23T20:00:00.5Z", "2025-12-23T20:00:00.5Z")]
    [InlineData("yesterday", null)]
    public void The_last_end_of_the_game_is_read_as_any_version_wrote_it(string stored, string? moment) =>
        Assert.Equal(moment is null ? null : DateTimeOffset.Parse(moment, CultureInfo.InvariantCulture).UtcDateTime, new RankData { LastLeaveTime = stored }.GetLeaveTime());
}
