/*
 * Shows the cross promotion through the device's service and lets the game go on afterwards. Show
 * hands Pending both the device call and the continuation; Answer later completes it. A host reset
 * drops subscribers and the waiting continuation, so neither outlives the run.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Tells of the publisher's other games when a session starts.</summary>
public static class ZVPCrossPromotion
{
    private static readonly DeviceService Service = new(nameof(ZVPCrossPromotion), "getCrossPromotion");
    private static readonly PendingAnswer<bool> Pending = new(false);

    static ZVPCrossPromotion() => Host.OnReset(static () =>
    {
        ReadyEvent = null;
        Pending.Forget();
    });

    /// <inheritdoc cref="ZVPInterstitials.ReadyEvent"/>
    public static event Action<bool>? ReadyEvent;

    public static bool IsReady() => Service.Call<bool>("isReady");

    /// <inheritdoc cref="ZVPInterstitials.Show(string, Action?)"/>
    public static bool Show(string location, Action? onContinue) =>
        Pending.Show(() => Service.Call<bool>("show", location), _ => onContinue?.Invoke());

    internal static void RaiseReady(bool isReady) => ReadyEvent?.Invoke(isReady);

    internal static void Answer() => Pending.Answer(true);
}
