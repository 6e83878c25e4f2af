using Lumora.App;

namespace Game.Jobs;

/// <summary>Jobs and calendar: their signals, the stored jobs, and the two managers.</summary>
public sealed class TaskModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<UseItemSignal>();
        Bind<TaskCompleteSignal>();
        Bind<UpdateTaskSystemSignal>();
        Bind<TargetItemUsedSignal>();
        Bind<CancelTargetItemSignal>();
        Bind<AddScoreSignal>();
        Bind<LevelUpSignal>();
        Bind<LevelUpUIUpdateSignal>();
        Bind<MissionCompleteSignal>();
        Bind<ScheduleUpdateSignal>();
        Bind<RankUpdateSignal>();
    }

    protected override void InitDatas()
    {
        Bind<TaskRecordModel>();
        Bind<GameDataFactory>();
    }

    protected override void InitObjects()
    {
        BindValue(Object.GetOrAdd<GameTaskManager>());
        BindValue(Object.GetOrAdd<ScheduleManager>());
    }

    /// <summary>The lid may have been slammed while a result showed. The first wedding also ends the tutorial.</summary>
    private static void CompletePlayedWeddings()
    {
        var player = LumoRoot.GetInstance<GameRoleStateModel>();
        LumoRoot.GetInstance<GameTaskManager>().CompletePlayedWeddings(job =>
        {
            var score = new WeddingResultData { taskData = job }.GetScore(player.IsFtueFinished);
            player.IsFtueFinished = true;
            player.PublicSave();
            return score;
        });
    }

    /// <summary>Once, after the wardrobe is there.</summary>
    public void InitTask()
    {
        LumoRoot.GetInstance<GameTaskManager>().Init();
        LumoRoot.GetInstance<ScheduleManager>().Init();
        CompletePlayedWeddings();
    }
}
