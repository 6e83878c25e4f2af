using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Adverts over the whole screen.</summary>
public static class ZVPInterstitials
{
    private static readonly DeviceService Service = new(nameof(ZVPInterstitials), "getInterstitials");
    private static readonly PendingAnswer<ZVPILRDData?> Pending = new(null);

    static ZVPInterstitials() => Host.OnReset(static () =>
    {
        ReadyEvent = null;
        Pending.Forget();
    });

    /// <summary>One has been loaded, or could not be.</summary>
    public static event Action<bool>? ReadyEvent;

    private static bool IsMissing => ZVPIncludedServicesAsset.Instance is { interstitials: false };

    public static bool IsReady() => !IsMissing && Service.Call<bool>("isReady");

    /// <param name="onContinue">Runs when it has closed; at once when nothing is shown.</param>
    /// <returns>False when nothing is shown.</returns>
    public static bool Show(string location, Action? onContinue) => Show(location, _ => onContinue?.Invoke());

    /// <inheritdoc cref="Show(string, Action?)"/>
    /// <param name="onContinue">Gets what the advert has earned; nothing when none was shown.</param>
    public static bool Show(string location, Action<ZVPILRDData?> onContinue) =>
        Pending.Show(() => !IsMissing && Service.Call<bool>("show", location), onContinue);

    internal static void RaiseReady(bool isReady) => ReadyEvent?.Invoke(isReady);

    internal static void Answer(ZVPILRDData earned) => Pending.Answer(earned);
}
