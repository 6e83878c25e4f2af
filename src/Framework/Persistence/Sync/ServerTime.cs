using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// The clock of everything that a player waits for: the server's last time and the seconds played since. Until a server has given a
/// time the device's clock stands in; when somebody turns that back, this one goes on. A game day begins at six in the morning.
/// </summary>
public sealed class ServerTime
{
    private const string BaseKey = "ServerTime";
    private const string CountedKey = "ServerTime_TimeDiff";
    private const string DeviceKey = "ServerTime_IsDeviceTime";
    private const int NewDayHour = 6;
    private static readonly WaitSeconds OneSecond = new(1);

    [Inject] public IRoutineRunner routineRunner = null!;
    [Inject] public ISyncService syncService = null!;
    [Inject] public GamePausedSignal gamePausedSignal = null!;
    [Inject] public GameQuitSignal gameQuitSignal = null!;

    /// <summary>Universal, as daylight saving would turn a local one back.</summary>
    private DateTime _serverTime;
    private TimeSpan _timeDiff;
    private bool _isDeviceTime;
    private RoutineHandle? _loopRoutine;

    /// <summary>Universal.</summary>
    internal Func<DateTime> DeviceClock { get; set; } = static () => DateTime.UtcNow;

    /// <summary>Added to the time, to see what a later day brings.</summary>
    public TimeSpan SkipTimeForDebug { get; set; }

    /// <summary>Universal and with its fraction of a second, for whoever takes differences.</summary>
    internal DateTime ExactTime
    {
        get
        {
            var device = _isDeviceTime ? DeviceClock() : default;
            if (device > _serverTime + _timeDiff) (_serverTime, _timeDiff) = (device, TimeSpan.Zero);
            return _serverTime + _timeDiff + SkipTimeForDebug;
        }
    }

    [PostConstruct]
    public void Init()
    {
        _serverTime = Read(ZVPreferences.GetValue(BaseKey, ""));
        _timeDiff = TimeSpan.FromSeconds(ZVPreferences.GetValue(CountedKey, 0));
        _isDeviceTime = _serverTime == default || ZVPreferences.GetValue(DeviceKey, false);
        Log.Info($"{BaseKey}: Init - Set server time to: {_serverTime:s} Set time diff to: {_timeDiff.TotalSeconds:0}");
        ReCalculateTimeDiffFromServer();
        gamePausedSignal.AddListener(OnGamePausedOrQuit);
        gameQuitSignal.AddListener(OnGamePausedOrQuit);
    }

    /// <summary>The server's time as it came; a text that is no possible date changes nothing.</summary>
    public void Set(string serverTimeStr)
    {
        var time = Read(serverTimeStr);
        if (time == default)
        {
            Log.Warning($"{BaseKey}: \"{serverTimeStr}\" is no date");
            return;
        }
        (_serverTime, _timeDiff, _isDeviceTime) = (time, TimeSpan.Zero, false);
        ReCalculateTimeDiffFromServer();
        Log.Info($"ServerTime.Set: serverTime={_serverTime:s} timeDiff={_timeDiff:c}");
    }

    /// <summary>Asks the server; the answer comes later, if at all.</summary>
    public void Refresh() => syncService.GetServerTime();

    /// <summary>Now, to the second.</summary>
    public DateTime GetLocalTime() => ToLocal(ExactTime.ToLocalTime());

    public string GetAsServerString() => ToServerString(GetLocalTime());

    /// <summary>How long ago that was, whatever daylight saving did since; less than nothing for a later time.</summary>
    /// <param name="serverTime">A server's text.</param>
    /// <exception cref="FormatException">The text is no date.</exception>
    public TimeSpan GetTimeSince(string serverTime) => GetLocalTime().ToUniversalTime() - ToLocal(serverTime).ToUniversalTime();

    /// <summary>Today at six, as the server writes it.</summary>
    public string GetTodayStart() => ToServerString(GetDateStart(GetLocalTime()));

    /// <summary>Whether a game day has begun since that one. The day after the stored one counts from seven o'clock.</summary>
    /// <param name="lastStoredDay">A server's text; one that is no date lies far back.</param>
    public bool IsNewDay(string lastStoredDay)
    {
        if (!TryParse(lastStoredDay, out var stored)) return true;
        var now = GetLocalTime();
        var days = (GetDateStart(now) - stored.ToLocalTime()).Days;
        return days > 1 || days == 1 && now.Hour > NewDayHour;
    }

    /// <summary>That calendar day at six.</summary>
    public static DateTime GetDateStart(DateTime date) => date.Date.AddHours(NewDayHour);

    /// <summary>As the server writes times. A time of no known zone is a local one.</summary>
    public static string ToServerString(DateTime localTime) =>
        localTime.ToUniversalTime().ToString("yyyy-MM-ddTHH:mm:ss.fffffff", CultureInfo.InvariantCulture).Replace(".0000000", "") + "Z";

    /// <exception cref="FormatException">The text is no date.</exception>
    public static DateTime ToLocal(string serverTime) =>
        TryParse(serverTime, out var time) ? ToLocal(time.ToLocalTime()) : throw new FormatException($"\"{serverTime}\" is no date.");

    public static DateTime ToLocal(DateTime serverTime) => TruncateMillisecs(serverTime);

    public static DateTime TruncateMillisecs(DateTime time) => time.AddTicks(-(time.Ticks % TimeSpan.TicksPerSecond));

    /// <summary>That day at noon.</summary>
    public static DateTime TruncateTime(DateTime time) => time.Date.AddHours(12);

    /// <summary>The base time that the last run kept; the earliest date when there is none.</summary>
    public static DateTime GetPersistedServerTime() => Read(ZVPreferences.GetValue(BaseKey, "")) is { Ticks: > 0 } time ? time.ToLocalTime() : default;

    private void ReCalculateTimeDiffFromServer()
    {
        if (_loopRoutine is not null) routineRunner.StopRoutine(_loopRoutine);
        _loopRoutine = routineRunner.StartRoutine(CalculateTimeDiffRoutine());
    }

    private IEnumerator CalculateTimeDiffRoutine()
    {
        // A wait ends with the first frame after its second.
        for (var from = Time.Now; ; from = Time.Now)
        {
            yield return OneSecond;
            _timeDiff += TimeSpan.FromSeconds(Time.Now - from);
        }
    }

    private void OnGamePausedOrQuit()
    {
        Log.Info($"{BaseKey}: OnGamePaused - Saving Server Time {_serverTime:s} ,time difference: {(int)_timeDiff.TotalSeconds}");
        ZVPreferences.SetValue(BaseKey, _serverTime.ToString("O", CultureInfo.InvariantCulture));
        ZVPreferences.SetValue(CountedKey, (int)_timeDiff.TotalSeconds);
        ZVPreferences.SetValue(DeviceKey, _isDeviceTime);
        ZVPreferences.Save();
    }

    /// <summary>
    /// The earliest date for what can't be now. Earlier versions stored the year 1 when they had no server, and to the last year no second could
    /// be added.
    /// </summary>
    private static DateTime Read(string text) => TryParse(text, out var time) && time.Year is >= 2000 and < 3000 ? time : default;

    private static bool TryParse(string text, out DateTime time) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeLocal, out time);
}
