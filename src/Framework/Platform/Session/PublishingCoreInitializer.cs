/*
 * Init subscribes to the device's session event, then resolves its promise: directly when there is
 * no device bridge, otherwise after the setup call. The promise therefore says that setup has
 * returned, not that a session began. Sessions come through OnNewZVPSessionEvent, which dispatches
 * the start signal if the consent and open-ads flags are both set.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Sets up the device's layer, and announces each session that the device begins. The start doesn't wait for one.</summary>
public sealed class PublishingCoreInitializer : IPublishingCoreInitializer
{
    private readonly Promise initializedPromise = new();
    private bool _consentProcessDone, _onPublishingReady, _onOpenAdsFinished;

    [Inject] public PublishingSessionStartSignal publishingSessionStartSignal { get; set; } = null!;
    [Inject] public PublishingRestartAppSignal publishingRestartAppSignal { get; set; } = null!;
    [Inject] public FirstSceneLoadedSignal firstSceneLoadedSignal { get; set; } = null!;

    public Promise Init()
    {
        Tell("Init");
        firstSceneLoadedSignal.AddOnce(static _ => Tell("Init -> _firstSceneLoaded = TRUE"));
        Tell("Init -> CALL: ListenToZVPEvents()");
        // Subscribed before the setup, so that a session event raised during it is heard too.
        ListenToZVPEvents();
        if (DeviceBridge.Current is null)
        {
            Tell("Init -> Standalone - initializedPromise");
            initializedPromise.Resolve();
        }
        else
        {
            Tell("Init -> CALL: InitPublishingCore()");
            InitPublishingCore();
        }
        Tell("Init -> DONE");
        return initializedPromise;
    }

    private void ListenToZVPEvents()
    {
        Tell("ListenToZVPEvents[OnNewZVPSessionEvent]");
        ZVPCore.OnNewZVPSessionEvent += OnNewZVPSessionEvent;
        _onOpenAdsFinished = true;
    }

    private void InitPublishingCore()
    {
        Tell("InitPublishingCore");
        Tell("InitPublishingCore -> registerPrivacyMethod");
        // Says only that Register is present, not what the player chose. It is set before Setup
        // because a session event that finds it false dispatches nothing.
        _consentProcessDone = ZVPPrivacySettings.Register is not null;
        Tell("InitPublishingCore -> registerPrivacyMethod => registerPrivacyMethod " +
            (_consentProcessDone ? "!= NULL" : "== NULL - Setup: could not find Register in ZVPPrivacySettings"));
        Tell("InitPublishingCore -> CALL: ZVPCore.Setup");
        ZVPCore.Setup();
        // Reached only when Setup returns; an exception there leaves the promise unresolved and
        // passes to Init's caller.
        initializedPromise.Resolve();
        Tell("InitPublishingCore -> END");
    }

    private void OnNewZVPSessionEvent()
    {
        Tell("OnNewZVPSessionEvent");
        _onPublishingReady = true;
        Tell($"CallPublishingReady -> _onPublishingReady = {_onPublishingReady}, _onOpenAdsFinished = {_onOpenAdsFinished}, _consentProcessDone = {_consentProcessDone}");
        // Without a device bridge the consent flag stays false, so nothing is dispatched from
        // here. No flag is reset afterwards, so a second session event dispatches again.
        if (!_onOpenAdsFinished || !_consentProcessDone) return;
        Tell("CallPublishingReady -> CALL: OnPublishingReady");
        Tell("OnPublishingReady!!!");
        publishingSessionStartSignal.Dispatch();
    }

    private static void Tell(string step) => Log.Debug($"ZV_DEBUG:: PublishingCoreInitializer: {step}");
}
