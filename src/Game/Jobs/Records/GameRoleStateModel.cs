using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The player's name and what the tutorial has shown. Setters change it in memory; <see cref="PublicSave"/> stores it.</summary>
public sealed class GameRoleStateModel : StateModel<GameRoleStateData>
{
    /// <summary>Stands for the player until a name is given; shown in the player's language.</summary>
    public const string NoName = "You";

    /// <summary>Setting it saves.</summary>
    public Dictionary<string, List<GameRoleDB>> CustomersDictionary
    {
        get => _data.CustomersDictionary;
        set
        {
            _data.CustomersDictionary = value;
            Save();
        }
    }

    public string MainRoleName { get => _data.MianRoleName; set => _data.MianRoleName = value; }

    public bool IsFtueFinished { get => _data.IsFtueFinished; set => _data.IsFtueFinished = value; }

    public bool IsIntroFinished { get => _data.IsIntroFinished; set => _data.IsIntroFinished = value; }

    /// <summary>The first item was chosen in the dressing room.</summary>
    public bool IsDuItemHaveTracked { get => _data.IsDuItemHaveTracked; set => _data.IsDuItemHaveTracked = value; }

    /// <summary>One of the groom's was.</summary>
    public bool IsBoyItemTracked { get => _data.IsDuBoyItemTracked; set => _data.IsDuBoyItemTracked = value; }

    /// <summary>The player went from bride to groom, or back, while dressing them.</summary>
    public bool IsDuGenderTracked { get => _data.IsDuGenderTracked; set => _data.IsDuGenderTracked = value; }

    /// <summary>The same at make-up.</summary>
    public bool IsMuGenderTracked { get => _data.IsMuGenderTracked; set => _data.IsMuGenderTracked = value; }

    public bool IsWeddingPhotoGuided { get => _data.IsWeddingPhotoGuided; set => _data.IsWeddingPhotoGuided = value; }

    public bool IsGuessingGuided { get => _data.IsGuessingGuided; set => _data.IsGuessingGuided = value; }

    /// <summary>Needs no lesson any more.</summary>
    public bool HasCaughtBouquet { get => _data.HasCaughtBouquet; set => _data.HasCaughtBouquet = value; }

    public FtueStep FtueCurStep { get => _data.FtueCurStep; set => _data.FtueCurStep = value; }

    public int HaveGuideCount { get => _data.HaveGuideCount; set => _data.HaveGuideCount = value; }

    public int DDNAGuideTotal { get => _data.DDNAGuideTotal; set => _data.DDNAGuideTotal = value; }

    public void PublicSave() => Save();

    /// <summary>Starts the guided job anew, unless it was finished.</summary>
    public void RestGuide()
    {
        if (!IsFtueFinished) _data.ResetGuideData();
        Save();
    }
}
