using Engine;

namespace Zelvora.Platform;

/// <summary>Reports events together with how long the game has been played since its start.</summary>
public sealed class AnalyticsEvents(IAnalyticsService analyticsService)
{
    /// <summary>A game left open over night tells no more than this.</summary>
    public const int MAX_REPORT_MINUTES = 300;

    private readonly Dictionary<string, object> eventParams = [];

    public static int GamePlayMinutes => Math.Min((int)(Time.RealNow / 60), MAX_REPORT_MINUTES);

    /// <summary>Forgets the values of the last event.</summary>
    public void SetDefaultEventParams()
    {
        eventParams.Clear();
        eventParams["game_time"] = GamePlayMinutes;
    }

    public void ReportGenericEvent(GeneralAnalyticsEvents value) => ReportGenericEvent(value.ToName());

    public void ReportGenericEvent(string eventName)
    {
        SetDefaultEventParams();
        Report(eventName);
    }

    /// <param name="additionalEventParams">Without "game_time".</param>
    public void ReportGenericEvent(string eventName, IReadOnlyDictionary<string, object> additionalEventParams)
    {
        SetDefaultEventParams();
        foreach (var (key, value) in additionalEventParams) eventParams.Add(key, value);
        Report(eventName);
        foreach (var (key, value) in eventParams) Log.Debug($"<color=green>{key} :: {value}</color>");
    }

    private void Report(string eventName) => analyticsService.LogEvent(AnalyticsTargets.ANALYTICS_TARGET_FLURRY, eventName, eventParams, timed: false);
}
