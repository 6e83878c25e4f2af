using Engine;

namespace Game.Jobs;

/// <summary>The door to a game service, for players above 12. None is connected yet: what is reported only stands in the log.</summary>
public sealed class LumoGcGpgsService
{
    private const string AgeKey = "GameAgeGateAgeKey";

    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;

    public bool AgeGateAgeSelected => recordStateModel.HasKey(AgeKey);

    public bool IsGcGpgsAllowed => recordStateModel.GetInt(AgeKey) > 12;

    public void SetAgeGateAge(int age) => recordStateModel.SetData(AgeKey, age);

    public void SetLeaderboardScoreByName(string name, int score) => Log.Debug($"Score on {name}: {score}");

    /// <param name="progress">In percent.</param>
    public void SetAchievementProgressByName(string name, int progress) => Log.Debug($"Achievement {name}: {progress} %");
}
