using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The player's name and what the tutorial has shown. Setters change it in memory; <see cref="PublicSave"/> stores it.</summary>
public sealed class GameRoleStateModel : StateModel<GameRoleStateData>
{
    /// <summary>Stands for the player until a name is given; shown in the player's language.</summary>
    public const string NoName = "You";

    public string MainRoleName { get => _data.MianRoleName; set => _data.MianRoleName = value; }

    public bool IsFtueFinished { get => _data.IsFtueFinished; set => _data.IsFtueFinished = value; }

    public bool IsIntroFinished { get => _data.IsIntroFinished; set => _data.IsIntroFinished = value; }

    public FtueStep FtueCurStep { get => _data.FtueCurStep; set => _data.FtueCurStep = value; }

    public int HaveGuideCount { get => _data.HaveGuideCount; set => _data.HaveGuideCount = value; }

    public void PublicSave() => Save();

    /// <summary>Starts the guided job anew, unless it was finished.</summary>
    public void RestGuide()
    {
        if (!_data.IsFtueFinished)
        {
            _data.IsDuItemHaveTracked = _data.IsDuBoyItemTracked = _data.IsDuGenderTracked = false;
            _data.IsMuGenderTracked = _data.IsWeddingPhotoGuided = _data.IsGuessingGuided = false;
            _data.FtueCurStep = FtueStep.Non;
        }
        Save();
    }
}
