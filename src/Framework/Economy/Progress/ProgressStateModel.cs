using Engine;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>
/// How far the player has come: levels, experience with its ranks, the top score, and counters by name. Every change is saved.
/// </summary>
public sealed class ProgressStateModel : StateModel<ProgressStateData>
{
    [Inject] public RankConfigModel rankConfigModel = null!;
    [Inject] public RankUpSignal rankUpSignal = null!;
    [Inject] public TopScoreSignal topScoreSignal = null!;
    [Inject] public FirstWinInLevelSignal firstWinInLevelSignal = null!;
    [Inject] public SocialProgressUpdatedSignal socialProgressUpdatedSignal = null!;

    public int GetMaxLevel() => _data.maxLevel;

    public int GetXp() => _data.xp;

    public int GetTopScore() => _data.topScore;

    /// <summary>The rank's index.</summary>
    public int GetRank() => _data.rankIndex;

    /// <summary>A level was won. Only one above all others changes anything.</summary>
    public bool ReportLevel(int level)
    {
        if (level <= _data.maxLevel) return false;
        _data.maxLevel = level;
        firstWinInLevelSignal.Dispatch(level);
        return Save();
    }

    public bool ResetMaxLevel() => Set(out _data.maxLevel, 0);

    public bool IncreaseXp(int deltaXp)
    {
        _data.xp = Amounts.Add(_data.xp, deltaXp);
        UpdateRank();
        return Save();
    }

    /// <summary>The rank stays.</summary>
    public bool ResetXp() => Set(out _data.xp, 0);

    /// <summary>Raises the rank to what the experience is worth; it never falls.</summary>
    public bool UpdateRank()
    {
        if (rankConfigModel.GetRankForXp(_data.xp) is not { } rank || rank.index <= _data.rankIndex) return false;
        _data.rankIndex = rank.index;
        rankUpSignal.Dispatch(rank.index);
        return Save();
    }

    /// <summary>Back to the rank for no experience, if there is one.</summary>
    public bool ResetRank()
    {
        if (rankConfigModel.GetRankForXp(0) is { } rank) _data.rankIndex = rank.index;
        return Save();
    }

    /// <returns>True for a new top score.</returns>
    public bool ReportScore(int score, bool notifyOnTopScore)
    {
        if (score <= _data.topScore) return false;
        _data.topScore = score;
        Save();
        if (notifyOnTopScore) topScoreSignal.Dispatch(score);
        return true;
    }

    public bool ResetTopScore() => Set(out _data.topScore, 0);

    /// <summary>A copy; none when nothing was counted under this key.</summary>
    public GameElementData? GetProgress(string key) => Find(key)?.Clone();

    public int GetProgressValue(string key) => Find(key)?.value ?? 0;

    public bool IncreaseProgress(GameElementData amount)
    {
        _data.progress.Increase(amount);
        return Save();
    }

    public bool IncreaseProgress(string key, int value) => IncreaseProgress(new GameElementData(GameElementType.State, key, value));

    /// <summary>A counter that is there keeps its type.</summary>
    public void SetProgress(string key, int value, GameElementType type) =>
        SetProgress(new GameElementData(Find(key)?.type ?? type, key, value));

    public void SetProgress(GameElementData counter)
    {
        if (Find(counter.key) is { } found) (found.type, found.value) = (counter.type, counter.value);
        else _data.progress.Add(counter.Clone());
        Save();
    }

    /// <returns>False when there is no such counter.</returns>
    public bool ResetProgress(string key, int value)
    {
        if (Find(key) is not { } found) return false;
        (found.type, found.value) = (GameElementType.State, value);
        return Save();
    }

    /// <param name="restriction">Its key is the name of a <see cref="ProgressType"/> or of a counter.</param>
    public bool VerifyRestriction(GameElementData restriction)
    {
        if (restriction.type != GameElementType.State) return false;
        int? reached = restriction.key switch
        {
            nameof(ProgressType.maxLevel) => _data.maxLevel,
            nameof(ProgressType.rank) => _data.rankIndex,
            nameof(ProgressType.xp) => _data.xp,
            nameof(ProgressType.topScore) => _data.topScore,
            _ => Find(restriction.key)?.value,
        };
        return reached >= restriction.value;
    }

    protected override void PerformAfterSync() => socialProgressUpdatedSignal.Dispatch();

    private GameElementData? Find(string key) => _data.progress.Find(counter => counter.key == key);
}
