using System.Globalization;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Runs the events, one at a time: the earliest that hasn't ended. What the server knows of them is in the other part.</summary>
public sealed partial class EventSystemService
{
    private const string Tag = $"<color=blue>{nameof(EventSystemService)}</color>";

    [Inject] public ServerTime serverTime = null!;
    [Inject] public EventConfigModel eventConfigModel = null!;
    [Inject] public EventStateModel eventStateModel = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public RemoteImageService remoteImageService = null!;
    [Inject] public EventEndedSignal eventEndedSignal = null!;

    private readonly List<EventStateData> _currentEvents = [];

    /// <summary>By their start.</summary>
    private List<EventConfigData> _nextEvents = [];

    /// <summary>When those were chosen.</summary>
    private DateTime _chosenAt;

    public DateTime Now => serverTime.GetLocalTime();

    /// <summary>Events are planned in universal time.</summary>
    private DateTime UniversalNow => Now.ToUniversalTime();

    [PostConstruct]
    public void Init()
    {
        PopulateNextEvents();
        LoadAvailableEventBannersToCache();
    }

    public void PopulateNextEvents()
    {
        var now = _chosenAt = UniversalNow;
        _nextEvents = [.. eventConfigModel.GetAllConfigs().Where(planned => planned.endTime > now).OrderBy(static planned => planned.startTime)];
    }

    /// <summary>The running event, if there is one.</summary>
    public List<EventConfigData> GetAvailableEvents()
    {
        var now = UniversalNow;
        // A server may have planned some since, or have set a clock back that was ahead.
        if (_nextEvents.Count == 0 || now < _chosenAt) PopulateNextEvents();
        if (_nextEvents is [var first, ..] && first.endTime < now)
        {
            // Whoever hears of it may ask for the events at once.
            PopulateNextEvents();
            Log.Info($"{Tag}: Event ended : {first.id}");
            eventEndedSignal.Dispatch(first.id);
        }
        return _nextEvents is [var next, ..] && next.startTime < now ? [next] : [];
    }

    /// <summary>The player's part in the running event, if he takes part. It is the same list each time.</summary>
    public List<EventStateData> GetCurrentEvents()
    {
        var available = GetAvailableEvents();
        _currentEvents.Clear();
        if (available is [var running] && eventStateModel.GetUnConcludedEvents().FirstOrDefault(row => row.id == running.id) is { } own)
            _currentEvents.Add(own);
        return _currentEvents;
    }

    public bool HaveAvailableEvents() => GetAvailableEvents().Count > 0;

    public bool HaveCurrentEvents() => GetCurrentEvents().Count > 0;

    public EventDispatch CheckEventState() =>
        !networkCheck.HasInternetConnection() ? EventDispatch.noInternet
        : HaveCurrentEvents() ? EventDispatch.showCurrent
        : HaveAvailableEvents() ? EventDispatch.showAvailable
        : EventDispatch.noEvents;

    /// <summary>Only the best score counts, and only in an event that the player takes part in.</summary>
    public void UpdateEventScore(string eventID, int score)
    {
        if (eventStateModel.GetEvent(eventID) is not { } row || row.score >= score) return;
        row.score = score;
        if (eventStateModel.SaveEvent(row)) Log.Info($"{Tag}: Updated Event:{eventID} score:{score}");
    }

    /// <summary>Empty for an event without levels.</summary>
    public string GetRandomLevelForEvent(string eventID) => eventConfigModel.GetLevels(eventID) is { Count: > 0 } levels ? Chance.One(levels) : "";

    /// <summary>Negative when it is over.</summary>
    public TimeSpan TimeUntilEventEnds(string eventId) => eventConfigModel.GetEventEndDate(eventId) - UniversalNow;

    /// <param name="eventId">Of an event; the text is empty when it is over.</param>
    /// <param name="dailyTimeFormat">Takes the days, when more than one is left.</param>
    /// <param name="intraDayTimeFormat">Takes hours, minutes and seconds.</param>
    public string TimeUntilEventEndsFormatted(string eventId, string dailyTimeFormat, string intraDayTimeFormat)
    {
        var left = TimeUntilEventEnds(eventId);
        if (left < TimeSpan.Zero) return "";
        return (int)left.TotalHours > 24
            ? string.Format(CultureInfo.InvariantCulture, dailyTimeFormat, left.Days)
            : string.Format(CultureInfo.InvariantCulture, intraDayTimeFormat, left.Hours, left.Minutes, left.Seconds);
    }

    /// <summary>What is over and still waits for the player to see how it ended.</summary>
    public List<EventStateData> GetEndedEvents()
    {
        var now = UniversalNow;
        return [.. eventStateModel.GetUnConcludedEvents()
            .Where(row => eventConfigModel.EventExists(row.id) && eventConfigModel.GetEventEndDate(row.id) < now)];
    }

    /// <summary>So that they show at once. Without a server there are none to load.</summary>
    public void LoadAvailableEventBannersToCache()
    {
        if (!ConnectionHandler.IsAllowed) return;
        Log.Info($"{Tag}: Loading available event banners to cache...");
        foreach (var asset in GetAvailableEvents().SelectMany(static running => running.assets))
            if (asset.assetType == AssetType.ServerImage) remoteImageService.LoadRemoteImage(asset);
    }
}
