using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The player's progress. Its parts are handed out as they are, changed in place and stored by <see cref="SaveState"/>.</summary>
public sealed class GameSaveModule : StateModel<GameSaveData>
{
    /// <summary>Chooses the next game after a dance; starts anew with each run.</summary>
    public WeddingGameRandom weddingGameRandom { get; } = new();

    /// <summary>Of the wedding played last; not stored.</summary>
    public WeddingResultData? WeddingResultData { get; set; }

    public CardSaveData CardData => _data.cardSaveData;

    public GameRoleLevelData LevelData => _data.RoleLevelData;

    public RoleAchievementData AchievementData => _data.AchievementData;

    public ScheduleData ScheduleData => _data.ScheduleData;

    public bool IsSoloStepPlayedEffect { get => _data.IsSoloStepPlayedEffect; set => _data.IsSoloStepPlayedEffect = value; }

    public void SaveState() => Save();

    /// <summary>Begins the calendar anew.</summary>
    public void CreateSchedule()
    {
        ScheduleData.Init();
        Save();
    }

    protected override void ValidateInit()
    {
        if (_data.Init()) Save();
    }
}
