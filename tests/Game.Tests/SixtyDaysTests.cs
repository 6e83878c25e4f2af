/*
 * Plays the schedule from the first day through day 60, restarting the game at random points, and
 * compares the saved number of weddings with its own count on each turn. Play carries out one job
 * through the game's signals and task manager. The loop never sets the day itself: it relies on
 * completed jobs to move the schedule on. Models are fetched again on each turn, because a restart
 * may have replaced them.
 */
using Game.Jobs;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class SixtyDaysTests
{
    [Fact]
    public void Sixty_days_are_played_through_restarts_and_nothing_is_lost_or_doubled()
    {
        // A fixed seed makes the restarts and the skipped tasks the same in each run, so a failure
        // can be repeated.
        var chance = new Random(11);
        using var game = new RunningGame();
        var weddings = 0;
        while (The<ScheduleManager>().ScheduleData.CurDayNum <= 60)
        {
            if (chance.Next(6) == 0) game.Restart(properly: chance.Next(2) == 0);
            var schedule = The<ScheduleManager>();
            var day = schedule.ScheduleData.CurDayNum;
            // InRange includes both ends, hence the minus one: EndDay itself is already outside
            // the circle.
            Assert.InRange(day, schedule.ScheduleData.StartDay, schedule.ScheduleData.EndDay - 1);
            Assert.Equal(weddings, The<GameSaveModule>().LevelData.TotalCompleteNum);

            if (schedule.ScheduleData.NeedNewCircle) schedule.CreateNewCircle();
            var job = schedule.GetCurDayMission().FirstOrDefault(static j => !j.MissionComplete);
            Assert.True(job is not null, $"Day {day} has no open job");
            Assert.Contains(job, The<TaskRecordModel>().CurTaskSystems);
            Play(job, chance);
            weddings++;
        }
        Assert.Equal(Enumerable.Range(1, 60).Sum(static d => LevelGLDData.GetRelevantLevelInfo(d).MissionTotal()), weddings);
    }

    private static void Play(TaskSystem job, Random chance)
    {
        var tasks = The<GameTaskManager>();
        The<TaskRecordModel>().CurSelectTask = job;
        // ToList takes a copy, so the loop does not depend on the job's lists staying unchanged
        // while tasks are completed.
        foreach (var task in job.TaskItemsList.Concat(job.TaskItemsChildList!).ToList())
        {
            // About half of the bonus tasks are left out, and the job must still count as complete
            // below.
            if (task.TaskType.IsBounsTask() && chance.Next(2) == 0) continue;
            foreach (var target in task.TaskTargetItems)
            {
                The<UseItemSignal>().Dispatch(task.TaskType, target.TargetItem);
                Assert.True(target.Complete, $"{task.TaskType} {target.TargetItem}");
            }
            tasks.CompleteTask(task.TaskType);
            Assert.True(task.TaskCompleteState);
        }
        Assert.True(job.TaskComplete);
        tasks.AddXpValue(30);
        tasks.CompleteCurMission();
        Assert.Null(The<TaskRecordModel>().CurSelectTask);
    }
}
