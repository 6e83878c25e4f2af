using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>What is worth waiting for: who stays to the end gets a reward.</summary>
public static class ZVPRewardedAds
{
    private static readonly DeviceService Service = new(nameof(ZVPRewardedAds), "getRewardedAds");
    private static readonly PendingAnswer<bool> Pending = new(false);

    static ZVPRewardedAds() => Host.OnReset(static () =>
    {
        ReadyEvent = null;
        Pending.Forget();
    });

    /// <inheritdoc cref="ZVPInterstitials.ReadyEvent"/>
    public static event Action<bool>? ReadyEvent;

    private static bool IsMissing => ZVPIncludedServicesAsset.Instance is { rvs: false };

    public static bool IsReady() => !IsMissing && Service.Call<bool>("isReady");

    /// <param name="onResult">Gets whether the player has stayed to the end; false at once when nothing is shown.</param>
    /// <returns>False when nothing is shown.</returns>
    public static bool Show(string location, Action<bool>? onResult) =>
        Pending.Show(() => !IsMissing && Service.Call<bool>("show", location), result => onResult?.Invoke(result));

    internal static void RaiseReady(bool isReady) => ReadyEvent?.Invoke(isReady);

    internal static void Answer(bool shouldReward) => Pending.Answer(shouldReward);
}
