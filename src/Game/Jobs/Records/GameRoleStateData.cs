/*
 * Keeps the player's name, customers and tutorial progress as one stored record, which
 * GameRoleStateModel reads and writes through its properties. Changing a field here stores
 * nothing; the model has to save afterwards, as its RestGuide does after calling the reset below.
 */
using Zelvora.Persistence;

namespace Game.Jobs;

public sealed class GameRoleStateData : IStateData
{
    public GameRoleID curGameRoleId = GameRoleID.Lumo;
    public Dictionary<string, List<GameRoleDB>> CustomersDictionary = [];
    public string MianRoleName = GameRoleStateModel.NoName;
    public bool IsFtueFinished;
    public bool IsIntroFinished;

    // What the first guided job has shown.
    public bool IsDuItemHaveTracked;
    public bool IsDuBoyItemTracked;
    public bool IsDuGenderTracked;
    public bool IsMuGenderTracked;
    public bool IsWeddingPhotoGuided;
    public bool IsGuessingGuided;
    public FtueStep FtueCurStep;
    public int HaveGuideCount;
    public int DDNAGuideTotal;

    /// <summary>In the game after a wedding, at least once.</summary>
    public bool HasCaughtBouquet;

    public string GetStateName() => "GameRoleState";

    public string ToLogString() => nameof(GameRoleStateData);

    public override string ToString() => GetStateName();

    /// <summary>The guided job begins anew.</summary>
    public void ResetGuideData()
    {
        // The two counters, the intro and bouquet flags, the name and the customers survive. A new
        // flag of the guided job must be cleared here too, or its step counts as shown after a
        // restart.
        IsDuItemHaveTracked = IsDuBoyItemTracked = IsDuGenderTracked = IsMuGenderTracked = IsWeddingPhotoGuided = IsGuessingGuided = false;
        FtueCurStep = FtueStep.Non;
    }
}
