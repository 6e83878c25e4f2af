/*
 * Opens the stand through the device's promotion service and runs the game's continuation once
 * that is answered. ShowStand gives Pending the device call and the continuation, and Answer
 * completes it. A host reset clears both the subscribers and the waiting continuation.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The stand with the publisher's other games.</summary>
public static class ZVPPromotion
{
    private static readonly DeviceService Service = new(nameof(ZVPPromotion), "getPromotion");
    private static readonly PendingAnswer<bool> Pending = new(false);

    static ZVPPromotion() => Host.OnReset(static () =>
    {
        ReadyEvent = null;
        Pending.Forget();
    });

    /// <inheritdoc cref="ZVPInterstitials.ReadyEvent"/>
    public static event Action<bool>? ReadyEvent;

    /// <summary>
    /// This service has its own method names, "isStandReady" and "showStand", unlike the "isReady"
    /// and "show" of ZVPCrossPromotion.
    /// </summary>
    public static bool IsReady() => Service.Call<bool>("isStandReady");

    /// <inheritdoc cref="ZVPInterstitials.Show(string, Action?)"/>
    public static bool ShowStand(string location, Action? onContinue) =>
        Pending.Show(() => Service.Call<bool>("showStand", location), _ => onContinue?.Invoke());

    internal static void RaiseReady(bool isReady) => ReadyEvent?.Invoke(isReady);

    internal static void Answer() => Pending.Answer(true);
}
