namespace Zelvora.Platform;

/// <summary>Takes named events with their values.</summary>
public interface IAnalyticsService
{
    /// <summary>See <see cref="AnalyticsTargets"/>.</summary>
    long Targets { get; set; }

    /// <param name="timed">Lasts until <see cref="EndLogEvent"/>.</param>
    void LogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed);

    /// <inheritdoc cref="LogEvent(string, IReadOnlyDictionary{string, object}, bool)"/>
    void LogEvent(long targets, string eventName, IReadOnlyDictionary<string, object> eventParams, bool timed);

    void EndLogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams);
}
