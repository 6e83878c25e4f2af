using Game.Hub;
using Game.Wedding;
using Zelvora.Persistence;

namespace Game.Shell;

public sealed class GameSaveData : IStateData
{
    public CardSaveData cardSaveData = new();
    public GameRoleLevelData RoleLevelData = new();
    public RoleAchievementData AchievementData = new();
    public ScheduleData ScheduleData = new();
    public bool IsSoloStepPlayedEffect;

    public string GetStateName() => "GameSaveData";
}
