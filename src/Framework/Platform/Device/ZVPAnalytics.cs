/*
 * Passes the game's events to the device's analytics service, with their parameters turned into
 * one JSON text. Both LogEvent overloads end in the same "logEvent" call, and a timed event is
 * ended by its name alone. The order of arguments is part of the contract, since SimulatedDevice
 * reads them by position.
 */
namespace Zelvora.ZVPlugins;

/// <summary>Takes the game's events.</summary>
public static class ZVPAnalytics
{
    private static readonly DeviceService Service = new(nameof(ZVPAnalytics), "getAnalytics", "analytics native instance");

    /// <param name="targets">See <see cref="AnalyticsTargets"/>.</param>
    /// <param name="timed">Lasts until <see cref="EndLogEvent"/>.</param>
    /// <param name="isInternal">Of the publisher's layer, not of the game.</param>
    public static void LogEvent(long targets, string name, IReadOnlyDictionary<string, object>? parameters, bool timed, bool isInternal) =>
        Service.Call("logEvent", targets, name, Write(parameters), timed, isInternal);

    public static void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters, bool timed, bool isInternal) =>
        LogEvent(AnalyticsTargets.ANALYTICS_TARGET_FIREBASE, name, parameters, timed, isInternal);

    public static void EndLogEvent(string name, IReadOnlyDictionary<string, object>? parameters) => Service.Call("endLogEvent", name, Write(parameters));

    public static void SetFirebaseInstanceId(string id) => Service.Call("setFirebaseInstanceId", id);

    /// <summary>
    /// Null becomes an empty JSON object, so the device gets a JSON text even for an event without
    /// parameters.
    /// </summary>
    private static string Write(IReadOnlyDictionary<string, object>? parameters) => parameters is null ? "{}" : ZVPJson.Serialize(parameters);
}
