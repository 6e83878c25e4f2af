using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// A clock that no child turns forward: the server's last time and the seconds played since. Without a server it starts in the
/// year 1, so compare its times with each other only.
/// </summary>
public sealed class ServerTime
{
    private const string BaseKey = "ServerTime";
    private const string CountedKey = "ServerTime_TimeDiff";
    private static readonly WaitSeconds OneSecond = new(1);

    [Inject] public GameApplication application = null!;
    [Inject] public ISyncService syncService = null!;
    [Inject] public GamePausedSignal gamePausedSignal = null!;
    [Inject] public GameQuitSignal gameQuitSignal = null!;

    private DateTime _serverTime;
    private TimeSpan _counted;
    private RoutineHandle? _counting;

    [PostConstruct]
    public void Init()
    {
        _serverTime = GetPersistedServerTime();
        _counted = TimeSpan.FromSeconds(Preferences.GetInt(CountedKey));
        Count();
        gamePausedSignal.AddListener(Store);
        gameQuitSignal.AddListener(Store);
    }

    /// <summary>The server's time as it came; a text that is no date changes nothing.</summary>
    public void Set(string serverTime)
    {
        if (!TryParse(serverTime, out var time))
        {
            Log.Warning($"{BaseKey}: \"{serverTime}\" is no date");
            return;
        }
        _serverTime = time;
        _counted = TimeSpan.Zero;
        Count();
    }

    public void Refresh() => syncService.GetServerTime();

    /// <summary>To the second.</summary>
    public DateTime GetLocalTime() => ToLocal(_serverTime + _counted);

    /// <summary>The base time that the last run kept; the earliest date when there is none.</summary>
    public static DateTime GetPersistedServerTime() => TryParse(Preferences.GetString(BaseKey), out var time) ? time : DateTime.MinValue;

    /// <exception cref="FormatException">The text is no date.</exception>
    public static DateTime ToLocal(string serverTime) =>
        TryParse(serverTime, out var time) ? ToLocal(time) : throw new FormatException($"\"{serverTime}\" is no date.");

    public static DateTime ToLocal(DateTime serverTime) => serverTime.AddTicks(-(serverTime.Ticks % TimeSpan.TicksPerSecond));

    private void Count()
    {
        if (_counting is not null) application.StopRoutine(_counting);
        _counting = application.StartRoutine(CountSeconds());
    }

    private IEnumerator CountSeconds()
    {
        // A wait ends with the first frame after its second.
        for (var from = Time.Now; ; from = Time.Now)
        {
            yield return OneSecond;
            _counted += TimeSpan.FromSeconds(Time.Now - from);
        }
    }

    private void Store()
    {
        Preferences.Set(BaseKey, _serverTime.ToString("O", CultureInfo.InvariantCulture));
        Preferences.Set(CountedKey, (int)_counted.TotalSeconds);
        Preferences.Save();
    }

    private static bool TryParse(string text, out DateTime time) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out time);
}
