using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Jobs;

/// <summary>The other planners work too: when a day has passed, some near the player's rank gain, the more the longer the game was closed.</summary>
public sealed class RankGLDManager : GameView
{
    private const int HighestScore = 3000;

    /// <summary>Those who may gain: so many, from so far above the player on, or else from the middle of all ranks.</summary>
    private const int Candidates = 24, Above = 12, Ranks = 50, Middle = 25;

    /// <summary>One planner gains in any case, and one more for each time that the game was closed so long.</summary>
    private const double HoursForOneMore = 18;
    private const int MostWinners = 5;

    /// <summary>At the beginning only the player rises.</summary>
    private const int QuietDays = 3;

    [Inject] public GameSaveModule GameSaveModule = null!;
    [Inject] public RankSaveModule RankSaveModule = null!;
    [Inject] public ScheduleUpdateSignal ScheduleUpdateSignal = null!;

    protected override void AddListeners() => Listen(ScheduleUpdateSignal, OnScheduleUpdate);

    public override void OnAppQuit()
    {
        RankSaveModule.RankData.LastLeaveTime = QVTool.RecordCurTime();
        RankSaveModule.SaveState();
    }

    private void OnScheduleUpdate()
    {
        var day = GameSaveModule.ScheduleData.CurDayNum;
        if (day > QuietDays) Init();
        Log.Debug((day > QuietDays ? " --------- Npc Ranking Data Update! curDayNum:" : " --------- Not Yet Update Npc Ranking ! curDayNum:") + day);
    }

    /// <summary>Nothing happens before the game was once closed, nor after the clock was set back.</summary>
    private void Init()
    {
        var now = DateTime.UtcNow;
        if (RankSaveModule.RankData.GetLeaveTime() is { } left && left <= now) UpgradeRankData((int)(now - left).TotalHours, GameSaveModule.LevelData.CurRank);
    }

    public void UpgradeRankData(int leaveHours, int mainRoleRank)
    {
        var count = Math.Min(MostWinners, (int)Math.Round(leaveHours / HoursForOneMore, MidpointRounding.ToEven) + 1);
        var first = Math.Max(1, mainRoleRank - Above);
        if (first + Candidates > Ranks) first = Middle;
        var items = RankSaveModule.RankData.items;
        foreach (var position in Pick.Some([.. Enumerable.Range(first, Candidates)], count))
        {
            if (position >= items.Count) continue;
            var row = items[position];
            var score = row.InitScore + ChageScoreNum(row.Level);
            TaskDebug.Log($"{position}----------{score}");
            row.InitScore = Math.Min(score, HighestScore);
            row.Level = LevelGLDData.GetRealLevel(row.InitScore);
        }
        items.Sort(static (a, b) => b.InitScore.CompareTo(a.InitScore));
        RankSaveModule.SaveState();
    }

    /// <summary>What a planner of a level earns meanwhile.</summary>
    public static int ChageScoreNum(int level)
    {
        var most = Math.Max(2, LevelGLDData.GetRelevantLevelInfo(level).MissionTotal());
        return 10 * Chance.Next(2, most + 1) + 5 * Chance.Next(-1, 2);
    }
}
