/*
 * Receives the device's messages about analytics, remote values and on-demand bundles and hands
 * them to the game in two ways. Some news goes out through events, while an awaited answer goes to
 * a stored callback that is removed before it is called. TellEvent serves both AnalyticsDelegate
 * and ZVPFirebaseEchoAgent, whose event messages use different keys for name and values.
 */
namespace Zelvora.ZVPlugins;

/// <summary>News of the event service. What is awaited is told once.</summary>
public sealed class AnalyticsDelegate : ZVPDelegate
{
    public event Action<bool>? RemoteFetchCompleted;
    public event Action<bool>? RemoteValueProviderReady;

    /// <summary>An event has reached the service: its name and values.</summary>
    public event Action<string, Dictionary<string, object?>>? DDNALogEventCalled;
    public event Action<string>? InstallationIdReceived;

    /// <summary>Gets a text, or the values of a JSON object.</summary>
    public Action<object?>? AwaitedValue { get; set; }

    /// <summary>
    /// Holds one waiter: setting it again replaces the earlier one, who then hears nothing.
    /// </summary>
    public Action<string>? AwaitedGeoCode { get; set; }

    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["onRemoteFetchCompleted"] = text => RemoteFetchCompleted?.Invoke(Read<News>(text).fetchSucceeded),
        ["onRemoteValueProviderReady"] = text => RemoteValueProviderReady?.Invoke(Read<News>(text).ready),
        ["onRequestValueComplete"] = EndValue,
        ["onRequestValueDictionaryComplete"] = text => EndValue(ZVPJson.Deserialize(text)),
        ["OnDDNALogEventCalled"] = text => TellEvent(text, "eventName", "eventParams", DDNALogEventCalled),
        ["OnGotGeoCode"] = text =>
        {
            // Cleared before the call, so that the callback can set up a wait for the next code
            // without losing it.
            var awaited = AwaitedGeoCode;
            AwaitedGeoCode = null;
            awaited?.Invoke(Read<News>(text).geo);
        },
        ["OnReceivedInstallationId"] = text => InstallationIdReceived?.Invoke(Read<News>(text).installationId),
    };

    private void EndValue(object? value)
    {
        var awaited = AwaitedValue;
        AwaitedValue = null;
        awaited?.Invoke(value);
    }

    internal static void TellEvent(string text, string nameKey, string valuesKey, Action<string, Dictionary<string, object?>>? tell)
    {
        // Text that isn't a JSON object, or whose name is missing or not a string, raises no
        // event.
        if (ZVPJson.Deserialize(text) is not Dictionary<string, object?> message || message.GetValueOrDefault(nameKey) is not string name) return;
        // Listeners get an empty dictionary, not null, when the values are missing or aren't an
        // object.
        tell?.Invoke(name, message.GetValueOrDefault(valuesKey) as Dictionary<string, object?> ?? []);
    }

    private sealed class News
    {
        public bool fetchSucceeded { get; set; }
        public bool ready { get; set; }
        public string geo { get; set; } = "";
        public string installationId { get; set; } = "";
    }
}

/// <summary>Repeats each event that the device's other event service has got.</summary>
public sealed class ZVPFirebaseEchoAgent : ZVPDelegate
{
    public event Action<string, Dictionary<string, object?>>? FirebaseLogEvent;

    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["CallFirebaseLogEvent"] = text => AnalyticsDelegate.TellEvent(text, "name", "params", FirebaseLogEvent),
    };
}

/// <summary>Bundles that the device fetches when they are asked for.</summary>
public sealed class OnDemandResourcesDelegate : ZVPDelegate
{
    /// <summary>
    /// Waiters by bundle name, one for each; awaiting a name again replaces its earlier waiter.
    /// </summary>
    private readonly Dictionary<string, Action<int?>> _awaited = [];

    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnODRInstalled"] = text => End(Read<Bundle>(text), failed: false),
        ["OnODRFailed"] = text => End(Read<Bundle>(text), failed: true),
    };

    /// <param name="done">Gets the error's number; none when the bundle is there.</param>
    public void Await(string bundleName, Action<int?> done) => _awaited[bundleName] = done;

    private void End(Bundle bundle, bool failed)
    {
        // Remove finds and forgets the waiter in one step, so a repeated message does nothing and
        // done may await the same bundle again. A failure with errorCode 5 gives 5, an installed
        // bundle gives null; 0 would still mean failure.
        if (_awaited.Remove(bundle.bundleName, out var done)) done(failed ? bundle.errorCode : null);
    }

    private sealed class Bundle
    {
        public string bundleName { get; set; } = "";
        public int errorCode { get; set; }
    }
}
