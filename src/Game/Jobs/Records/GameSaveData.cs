using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameSaveData : IStateData
{
    public CardSaveData cardSaveData = new();
    public GameRoleLevelData RoleLevelData = new();
    public RoleAchievementData AchievementData = new();
    public ScheduleData ScheduleData = new();
    public bool IsSoloStepPlayedEffect;

    public string GetStateName() => "GameSaveData";
}
