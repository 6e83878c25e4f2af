using Zelvora.Platform;

namespace Lumora.App;

/// <summary>Where the game's code reports what the player reached.</summary>
public static class LumoFlurry
{
    public static void LogEventDeltaDNA(string eventName, IReadOnlyDictionary<string, object> eventParams) =>
        LumoRoot.GetInstance<AnalyticsService>().LogEvent(eventName, eventParams);
}
