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

    /// <summary>Puts a wedding's finished card into the album, once, and stores it. Call it as soon as both files of the card are written.</summary>
    public void KeepCard(WeddingResultData result)
    {
        if (result.cardBigPath.Length == 0 || CardData.cardDataList.Exists(card => card.cardPath == result.cardBigPath)) return;
        CardData.AddItemData(result.MakeCard(result.cardSmallPath, result.cardBigPath));
        Save();
    }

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
