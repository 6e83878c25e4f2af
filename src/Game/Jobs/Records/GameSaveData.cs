using Engine;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The player's progress.</summary>
public sealed class GameSaveData : IStateData, ICheckedState
{
    /// <summary>The parts below are there. Saves from before this mark existed have them, too.</summary>
    public bool inited;
    public CardSaveData cardSaveData = new();
    public GameRoleLevelData RoleLevelData = new();
    public RoleAchievementData AchievementData = new();
    public ScheduleData ScheduleData = new();
    public bool IsSoloStepPlayedEffect;

    public string GetStateName() => "GameSaveData";

    /// <summary>Whoever has played a wedding has a calendar.</summary>
    public bool IsPossible => this is { cardSaveData: not null, RoleLevelData.IsPossible: true, AchievementData: not null, ScheduleData.IsPossible: true }
        && (ScheduleData.CurDayNum > 0 || RoleLevelData.TotalCompleteNum == 0);

    public int Progress => ScheduleData.ReachedDay;

    public string ToLogString() => GetStateName();

    /// <summary>True when this was a new record, which now has its parts.</summary>
    public bool Init()
    {
        if (inited) return false;
        inited = true;
        if (ScheduleData.CurDayNum > 0) return false;
        cardSaveData.Init();
        RoleLevelData.Init();
        AchievementData.Init();
        ScheduleData.Init();
        IsSoloStepPlayedEffect = false;
        Log.Debug("A new game save");
        return true;
    }
}
