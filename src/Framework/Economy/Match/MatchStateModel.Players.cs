using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What happens during a match. Nothing here is saved before its end.</summary>
public partial class MatchStateModel
{
    private MatchRandom? _random;

    /// <summary>The player at this machine: the held record, not a copy.</summary>
    public PlayerMatchData Player
    {
        get
        {
            if (_data.playersMatchData.Find(static player => player.playerType == PlayerType.Local) is { } known) return known;
            var made = new PlayerMatchData();
            _data.playersMatchData.Add(made);
            return made;
        }
    }

    /// <summary>None for a match without a level.</summary>
    public string? GetLevel() => _data.levelMatchData?.levelConfigId;

    public LevelMatchData? GetLevelData() => _data.levelMatchData?.Clone();

    /// <summary>A copy; none when nobody in the match has this id.</summary>
    public PlayerMatchData? GetPlayer(string profileId) => Find(profileId)?.Clone();

    public List<PlayerMatchData> GetPlayers() => _data.playersMatchData.ConvertAll(static player => player.Clone());

    /// <summary>Takes the record in place of the one for the same player: the one at this machine, or the one with the same id.</summary>
    public bool SetPlayer(PlayerMatchData player)
    {
        var index = _data.playersMatchData.FindIndex(known => known.playerType == player.playerType
            && (known.playerType == PlayerType.Local || known.playerProfile.playerId == player.playerProfile.playerId));
        if (index < 0) return false;
        _data.playersMatchData[index] = player;
        return true;
    }

    /// <param name="profileId">None or empty for the player at this machine.</param>
    public int GetScore(string? profileId = null) => string.IsNullOrEmpty(profileId) ? Player.score : Find(profileId)?.score ?? 0;

    public bool SetScore(int score)
    {
        var player = Player;
        if (score != player.score) matchScoreUpdateSignal.Dispatch(player.score);
        player.score = score;
        return true;
    }

    public bool IncreaseScore(int delta) => SetScore(Amounts.Add(Player.score, delta));

    public bool IncreaseXp(int deltaXp)
    {
        Player.xpGained = Amounts.Add(Player.xpGained, deltaXp);
        return true;
    }

    /// <summary>The player has the currency at once, however the match ends.</summary>
    /// <param name="currencyKey">Its name is the currency's.</param>
    /// <param name="value">How much.</param>
    public bool IncreaseCurrencyEarned(Enum currencyKey, int value)
    {
        var earned = new GameElementData(GameElementType.Currency, currencyKey.ToString(), value);
        currencyStateModel.IncreaseCurrency(earned);
        Player.currenciesEarned.Increase(earned);
        return true;
    }

    /// <summary>A copy, or a new counter at 0.</summary>
    /// <param name="key">Its name is the counter's.</param>
    public GameElementData GetProgress(Enum key) => FindProgress(key.ToString())?.Clone() ?? new(GameElementType.State, key.ToString(), 0);

    public bool IncreaseProgress(Enum key, int value) => SetProgress(key, Amounts.Add(GetProgress(key).value, value), setOnlyIfHigher: false);

    /// <returns>False when the counter stays, since it is higher.</returns>
    public bool SetProgress(Enum key, int value, bool setOnlyIfHigher)
    {
        var name = key.ToString();
        if (FindProgress(name) is not { } counter) Player.progress.Add(new GameElementData(GameElementType.State, name, value));
        else if (setOnlyIfHigher && value < counter.value) return false;
        else (counter.type, counter.value) = (GameElementType.State, value);
        return true;
    }

    public int MatchSeed() => _data.levelMatchData?.seed ?? 0;

    /// <summary>Begins the match's numbers anew.</summary>
    public bool SetMatchSeed(int seed)
    {
        (_data.levelMatchData ??= new()).seed = seed;
        _random = new MatchRandom(seed);
        return true;
    }

    /// <summary>
    /// The match's next number, from 0 up to, but without, 1. Everybody with the same seed gets the same ones as long as all ask
    /// equally often.
    /// </summary>
    public double GetRandValue() => (_random ??= new MatchRandom(MatchSeed())).Next();

    /// <summary>A whole number from <paramref name="min"/> up to, but without, <paramref name="max"/>.</summary>
    public int GetRandValue(int min, int max) => (int)Math.Floor(GetRandValue() * ((double)max - min) + min);

    public float GetRandValue(float min, float max) => (float)(GetRandValue() * ((double)max - min) + min);

    private PlayerMatchData? Find(string profileId) => _data.playersMatchData.Find(player => player.playerProfile.playerId == profileId);

    private GameElementData? FindProgress(string name) => Player.progress.Find(counter => counter.key == name);
}
