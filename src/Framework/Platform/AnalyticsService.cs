using Engine;

namespace Zelvora.Platform;

/// <summary>Takes the game's events. They stay on this machine, in the log.</summary>
public sealed class AnalyticsService
{
    public void LogEvent(string eventName, IReadOnlyDictionary<string, object> eventParams) =>
        Log.Info($"{eventName}: {string.Join(", ", eventParams.Select(static p => $"{p.Key} {p.Value}"))}");
}
