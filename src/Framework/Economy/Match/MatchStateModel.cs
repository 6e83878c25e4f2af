using System.Globalization;
using Engine;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>
/// The running match. It lives in memory alone until <see cref="EndMatch"/> carries its results into the player's progress and stores
/// everything in one step.
/// </summary>
public partial class MatchStateModel : StateModel<MatchStateData>
{
    private const int DrawSeed = -1;
    private const string NoLevel = "-1";

    [Inject] public MatchStartSignal matchStartSignal = null!;
    [Inject] public MatchEndSignal matchEndSignal = null!;
    [Inject] public MatchScoreUpdatedSignal matchScoreUpdateSignal = null!;
    [Inject] public ProgressStateModel progressStateModel = null!;
    [Inject] public LevelStateModel levelStateModel = null!;
    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;
    [Inject] public SocialStateModel socialStateModel = null!;
    [Inject] public AnalyticsService analyticsService = null!;
    [Inject] public ISyncService syncService = null!;

    private bool _isRunning;
    private Enum? _leadingProgressType;

    /// <summary>The server gets the results as soon as a match ends.</summary>
    public bool SyncDataOnMatchEnd { get; set; } = true;

    public MatchStatus MatchStatus => Player.matchStatus;

    /// <summary>Results of a level are compared by this counter first, and by their score only when it is the same.</summary>
    /// <param name="progressType">Its name is the counter's.</param>
    public virtual void SetLeadingProgressType(Enum progressType) => _leadingProgressType = progressType;

    public virtual void StartMatch() => StartMatchInLevelWithSeed(DrawSeed, NoLevel);

    public virtual void StartMatchInLevel(int levelConfigId) => StartMatchInLevel(levelConfigId.ToString(CultureInfo.InvariantCulture));

    public virtual void StartMatchInLevel(string levelConfigId) => StartMatchInLevelWithSeed(DrawSeed, levelConfigId);

    public virtual void StartMatchWithSeed(int seed) => StartMatchInLevelWithSeed(seed, NoLevel);

    /// <param name="seed">-1 draws one.</param>
    /// <param name="levelConfigId">"-1" for no level.</param>
    public virtual void StartMatchInLevelWithSeed(int seed, string levelConfigId)
    {
        if (MatchStatus == MatchStatus.Playing)
            Log.Error($"MatchStateModel: Starting a match when the current match status is {MatchStatus}, StartMatch was called multiple times without calling EndMatch");
        // The last match is stored as it ended, not as this one begins.
        recordChanges.Store();
        _isRunning = true;
        _data.playersMatchData.Clear();
        _data.playersMatchData.Add(new PlayerMatchData
        {
            itemsInUse = inventoryStateModel.GetItemsInUse().ConvertAll(static item => item.Clone()),
            playerProfile = socialStateModel.GetState(),
            matchStatus = MatchStatus.Playing,
        });
        _data.levelMatchData = new LevelMatchData { levelConfigId = levelConfigId == NoLevel ? null : levelConfigId };
        SetMatchSeed(seed == DrawSeed ? Chance.Next(int.MaxValue) : seed);
        matchStartSignal.Dispatch(GetState());
    }

    /// <summary>Only a match that is played or paused can end. What it brought is the player's then, or, when that fails, it still runs.</summary>
    public virtual void EndMatch(MatchStatus status)
    {
        var before = MatchStatus;
        if (before is not (MatchStatus.Playing or MatchStatus.Pause))
        {
            Log.Error("Tried to end a match when status isnt Playing or Paused, make sure a match has been started.");
            return;
        }
        Player.matchStatus = status;
        try
        {
            recordChanges.Change(KeepResults);
        }
        catch
        {
            Player.matchStatus = before;
            throw;
        }
        _isRunning = false;
        matchEndSignal.Dispatch();
        if (SyncDataOnMatchEnd) syncService.SyncData();
        // Listeners may have added to it, or have begun the next one.
        if (!_isRunning) Save();
    }

    /// <summary>Neither the server nor a change that failed elsewhere ends a running match, since no store has it.</summary>
    protected override void Fill(MatchStateData stored)
    {
        if (!_isRunning) base.Fill(stored);
    }

    private void KeepResults()
    {
        var player = Player;
        var level = GetLevel();
        var isNumber = int.TryParse(level, CultureInfo.InvariantCulture, out var number);
        var hasWon = player.matchStatus == MatchStatus.Won;
        analyticsService.LevelReport(level ?? "", hasWon, levelStateModel.GetLevel(level ?? "").score == 0,
            hasWon && progressStateModel.GetMaxLevel() < number, player.score);
        if (hasWon && isNumber) progressStateModel.ReportLevel(number);
        progressStateModel.ReportScore(player.score, notifyOnTopScore: true);
        progressStateModel.IncreaseXp(player.xpGained);
        foreach (var counter in player.progress) progressStateModel.IncreaseProgress(counter);
        Save();
        UpdateLevelState();
    }

    private void UpdateLevelState()
    {
        if (GetLevel() is not { Length: > 0 } level) return;
        var player = Player;
        var best = levelStateModel.GetLevel(level);
        var lead = _leadingProgressType is { } type ? GetProgress(type).value.CompareTo(levelStateModel.GetLevelProgress(level, type).value) : 0;
        if (lead < 0 || lead == 0 && player.score < best.score) return;
        var result = player.Clone();
        levelStateModel.SetLevel(new LevelStateData
        {
            id = level,
            score = result.score,
            xpGained = result.xpGained,
            status = result.matchStatus,
            itemsInUse = result.itemsInUse,
            progress = result.progress,
            properties = result.properties,
            currenciesEarned = result.currenciesEarned,
        });
    }
}
