using Engine;

namespace Game.Jobs;

/// <summary>Knows how old the player is: game services are for those above 12.</summary>
public sealed class LumoGcGpgsService
{
    private const string AgeKey = "GameAgeGateAgeKey";

    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;

    public bool AgeGateAgeSelected => recordStateModel.HasKey(AgeKey);

    public void SetAgeGateAge(int age) => recordStateModel.SetData(AgeKey, age);
}
