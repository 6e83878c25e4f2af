using System.Globalization;
using Engine;
using Lumora.App;

namespace Game.Jobs;

/// <summary>What happens when a job's wedding has been played, and what analytics hear of jobs and days.</summary>
public sealed partial class GameTaskManager
{
    /// <summary>Before a wedding is judged: a wish that came true counts, also when the player went on without pressing the tick.</summary>
    public void CountWishes() => TaskRecordModel.Change(() =>
    {
        foreach (var task in Job?.TaskItemsList.Concat(Job.TaskItemsChildList ?? []) ?? []) task.TaskCompleteState |= task.TaskTargetItems.Exists(static t => t.Complete);
    });

    /// <summary>The card is done, and nobody has seen the result yet: from here on the wedding counts, even if the program ends.</summary>
    public void NoteWeddingPlayed()
    {
        if (Job is not { } job) return;
        job.WeddingPlayed = true;
        TaskRecordModel.SaveCurTask();
    }

    /// <summary>At the start: hands in the weddings whose result nobody could close any more.</summary>
    /// <param name="scoreOf">What a job's result would have shown.</param>
    public void CompletePlayedWeddings(Func<TaskSystem, int> scoreOf)
    {
        foreach (var job in TaskRecordModel.CurTaskSystems.FindAll(static j => j is { WeddingPlayed: true, MissionComplete: false }))
        {
            TaskRecordModel.CurSelectTask = job;
            try
            {
                HandInWedding(scoreOf(job));
            }
            catch (Exception e)
            {
                // Everything is as before, and the game must start.
                Log.Exception(e, this);
                TaskRecordModel.CurSelectTask = null;
            }
        }
    }

    /// <summary>The selected job's score counts, and the job is done; all of it is stored together.</summary>
    public void HandInWedding(int score)
    {
        var photographs = Job?.WeddingData.GetPhotographs().ToList() ?? [];
        recordChanges.Change(() =>
        {
            if (Job is { } job)
            {
                CountAchievements(job);
                (job.WeddingData.dancing, job.WeddingData.danced, job.WeddingData.isPlaying) = (null, null, false);
                (job.WeddingData.bridesmaids, job.WeddingData.groomsmen) = ([], []);
            }
            AddXpValue(score);
            CompleteCurMission();
        });
        WeddingFiles.Delete(WeddingFiles.Photographs, photographs.Where(file => !GameSaveModule.CardData.NeedsPhotograph(file)));
    }

    /// <summary>After a wedding: its score counts as experience.</summary>
    public void AddXpValue(int addScore)
    {
        GameSaveModule.LevelData.ScoreNum += addScore;
        GameSaveModule.LevelData.CurLevelXpNum += addScore;
        GameSaveModule.SaveState();
        GameCenter.SendLeaderBoard(GameSaveModule.LevelData.ScoreNum);
    }

    /// <summary>The wedding was played. Job, experience and schedule are stored together, so that a power cut can't part them.</summary>
    public void CompleteCurMission()
    {
        if (Job is not { } job) return;
        recordChanges.Change(() =>
        {
            SendMissionCompleteDDNA(job.missionID, job.TaskItemsList.Count);
            job.MissionComplete = job.JustCompleteMission = true;
            TaskRecordModel.SaveCurTask();
            GameSaveModule.LevelData.CurLevelCompleteNum++;
            GameSaveModule.LevelData.TotalCompleteNum++;
            GameSaveModule.SaveState();
            // Listeners still read the selected job.
            MissionCompleteSignal.Dispatch();
        });
        UpdateTaskSystemSignal.Dispatch();
        TaskRecordModel.CurSelectTask = null;
    }

    /// <summary>
    /// Only the first list counts, like for the rating. Four of the twelve kinds of task never have a wish; a medal wants them all the same.
    /// </summary>
    private void CountAchievements(TaskSystem job)
    {
        GameCenter.AddItem(GameCenterData.KEY_WEDDINGGURU);
        if (new WeddingResultData { taskData = job }.GetResultType() == WeddingResultType.Excellent) GameCenter.AddItem(GameCenterData.KEY_EXCELLENTPLANNER);
        foreach (var task in job.TaskItemsList.Where(static t => t.TaskCompleteState))
        {
            if (task.Units().Contains(true)) GameCenter.AddUserData(GameCenterData.KEY_THOROUGHPLANNER, task.TaskType.ToString());
            for (var wishes = task.TaskTargetItems.Count(static t => t.Complete); wishes > 0; wishes--)
            {
                GameCenter.AddItem(GameCenterData.KEY_EAGERTOPLEASE);
                if (task.TaskType.IsBounsTask()) GameCenter.AddItem(GameCenterData.KEY_COMPLETIONIST);
            }
        }
    }

    /// <summary>Once for each mission, whatever happens.</summary>
    public void SendMissionStartDDNA(int missionid, int submissionNum)
    {
        var key = "start_mission_" + Text(missionid);
        if (Preferences.Has(key)) return;
        Log.Debug($"------------{key}");
        SendMission("missionStarted", missionid, submissionNum);
        Preferences.Set(key, 1);
    }

    public void SendMissionCompleteDDNA(int missionid, int submissionNum)
    {
        Log.Debug($"--------------compelte_mission{Text(missionid)}");
        SendMission("missionComplete", missionid, submissionNum);
    }

    /// <param name="missionid">0 when no job made the day advance.</param>
    public void SendLevelUpDDNA(int LevelNum, int missionid, int submissionNum) => Report("levelUp", new Dictionary<string, object>
    {
        ["skinName"] = "",
        ["levelUpName"] = "WeddingDay" + Text(LevelNum),
        ["userLevel"] = LevelNum - 1,
        ["missionID"] = missionid,
        ["missionName"] = missionid == 0 ? "NA" : "mission_" + Text(missionid),
        ["missionType"] = missionid == 0 ? "NA" : Text(submissionNum),
    });

    private void SendMission(string name, int missionid, int submissionNum) => Report(name, new Dictionary<string, object>
    {
        ["missionID"] = missionid,
        ["missionName"] = "mission_" + Text(missionid),
        ["missionType"] = Text(submissionNum),
        ["userLevel"] = GameSaveModule.ScheduleData.CurDayNum - 1,
    });

    /// <summary>Most reports belong to a change of the player's records: one that can't be sent may not undo that.</summary>
    private void Report(string name, Dictionary<string, object> values) => Guard.Call(this, _ => LumoFlurry.LogEventDeltaDNA(name, values));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
