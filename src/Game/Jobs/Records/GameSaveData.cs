using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameSaveData : IStateData, ICheckedState
{
    public CardSaveData cardSaveData = new();
    public GameRoleLevelData RoleLevelData = new();
    public RoleAchievementData AchievementData = new();
    public ScheduleData ScheduleData = new();
    public bool IsSoloStepPlayedEffect;

    public string GetStateName() => "GameSaveData";

    public bool IsPossible => this is { cardSaveData: not null, RoleLevelData: not null, AchievementData: not null, ScheduleData.IsPossible: true };

    public int Progress => ScheduleData.ReachedDay;
}
