using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>Countdowns and stopwatches by name, for views that show how long something still takes. None outlives the game.</summary>
public sealed partial class TickerService
{
    public const string EnergyTimerID = "energyTimer";
    public const string RewardTimerID = "rewardTimer";
    private const string Any = "any";
    private static readonly WaitSeconds OneSecond = new(1);

    [Inject] public ServerTime serverTime = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public IRoutineRunner routineRunner = null!;
    [Inject] public TimerLoopCompleteSignal onTimerLoopCompleteSignal = null!;

    private readonly Dictionary<string, TickerObject> _runningTickers = [];
    private readonly Dictionary<string, StopwatchObject> _runningStopwatches = [];

    /// <summary>Begins a countdown; one of the same name ends.</summary>
    /// <param name="from">Seconds.</param>
    /// <param name="id">Its name.</param>
    /// <param name="looping">Begins again at zero.</param>
    public void StartTimer(float from, string id, bool looping)
    {
        StopTimer(id);
        var ticker = _runningTickers[id] = new TickerObject { timeLeft = from };
        ticker.routine = routineRunner.StartRoutine(UpdateTimerRoutine(ticker, from, id, looping));
    }

    public void StopTimer(string id)
    {
        if (_runningTickers.Remove(id, out var ticker)) ticker.stop = true;
    }

    public void StopAllTimers()
    {
        foreach (var ticker in _runningTickers.Values) ticker.stop = true;
        _runningTickers.Clear();
    }

    /// <param name="id">"any" asks for all of them.</param>
    public bool IsTimerRunning(string id) => id == Any ? _runningTickers.Count > 0 : _runningTickers.ContainsKey(id);

    /// <summary>Minutes and seconds.</summary>
    public string TimerCounter(string id) => _runningTickers.TryGetValue(id, out var ticker) ? ticker.timerCounter : Ended(id, "00:00");

    /// <summary>Whole seconds.</summary>
    public string TimerCounterInSeconds(string id) =>
        _runningTickers.TryGetValue(id, out var ticker) ? ((long)ticker.timeLeft).ToString(CultureInfo.InvariantCulture) : Ended(id, "0");

    /// <summary>Days, when there is more than one.</summary>
    public string TimeInDays(string id)
    {
        var hours = _runningTickers.TryGetValue(id, out var ticker) ? ticker.minutes / 60 : 0;
        return hours < 24 ? TimerCounter(id) : string.Create(CultureInfo.InvariantCulture, $"{(int)hours / 24}{PlayerTexts.Get("D left")}");
    }

    /// <summary>Begins to measure; a measurement of the same name ends.</summary>
    public void StartStopwatch(string id)
    {
        StopStopwatch(id);
        var measured = _runningStopwatches[id] = new StopwatchObject { id = id };
        measured.stopwatch.Start();
    }

    /// <summary>Seconds, with one decimal.</summary>
    public string StopwatchCounter(string id) => _runningStopwatches.TryGetValue(id, out var measured)
        ? measured.stopwatch.Elapsed.TotalSeconds.ToString("0.0", CultureInfo.InvariantCulture)
        : "-";

    public void StopStopwatch(string id)
    {
        if (_runningStopwatches.Remove(id, out var measured)) measured.stopwatch.Stop();
    }

    /// <inheritdoc cref="IsTimerRunning"/>
    public bool IsStopwatchRunning(string id) => id == Any ? _runningStopwatches.Count > 0 : _runningStopwatches.ContainsKey(id);

    private static string Ended(string id, string otherwise) => id switch
    {
        RewardTimerID => " ",
        EnergyTimerID => PlayerTexts.Get("Full"),
        _ => otherwise,
    };

    private IEnumerator UpdateTimerRoutine(TickerObject ticker, float from, string id, bool looping)
    {
        while (!ticker.stop)
        {
            TakeOffTime(ticker);
            var isComplete = ticker.timeLeft <= 0;
            if (isComplete) (ticker.timeLeft, ticker.stop) = (looping ? from : 0, !looping);
            Write(ticker);
            if (isComplete) onTimerLoopCompleteSignal.Dispatch(id);
            yield return OneSecond;
        }
        // Its name may belong to a newer one by now.
        if (_runningTickers.GetValueOrDefault(id) == ticker) _runningTickers.Remove(id);
    }

    private void TakeOffTime(TickerObject ticker)
    {
        var isServerTime = networkCheck.HasInternetConnection();
        var now = isServerTime ? serverTime.ExactTime : serverTime.DeviceClock();
        // A clock that was turned back gives no time back.
        if (ticker.lastSystemTime is { } last && ticker.isServerTime == isServerTime && now > last) ticker.timeLeft -= (now - last).TotalSeconds;
        (ticker.lastSystemTime, ticker.isServerTime) = (now, isServerTime);
    }

    /// <summary>Seconds are rounded up, so that zero is shown only at the end.</summary>
    private static void Write(TickerObject ticker)
    {
        var seconds = Math.Ceiling(ticker.timeLeft);
        (ticker.minutes, ticker.seconds) = (Math.Floor(seconds / 60), seconds % 60);
        ticker.timerCounter = string.Create(CultureInfo.InvariantCulture, $"{ticker.minutes:0}:{ticker.seconds:00}");
    }
}
