using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameRoleStateData : IStateData
{
    public string MianRoleName = GameRoleStateModel.NoName;
    public bool IsFtueFinished;
    public bool IsIntroFinished;
    public bool IsDuItemHaveTracked;
    public bool IsDuBoyItemTracked;
    public bool IsDuGenderTracked;
    public bool IsMuGenderTracked;
    public bool IsWeddingPhotoGuided;
    public bool IsGuessingGuided;
    public FtueStep FtueCurStep;
    public int HaveGuideCount;

    public string GetStateName() => "GameRoleState";
}
