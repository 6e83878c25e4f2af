/*
 * Reads once, on first use, which services the build contains, and keeps the answer until the host
 * resets. A missing or unreadable list gives null, and callers judge that differently:
 * ZVPInterstitials and ZVPPrivacySettings count their service as present, ZVPRateUs counts its own
 * as not included.
 */
using System.Text.Json;
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Which of the publisher's services this build contains; the resource "zvpIncludedServices", a JSON text.</summary>
public sealed class ZVPIncludedServicesAsset
{
    private static Lazy<ZVPIncludedServicesAsset?> _instance = new(Load);

    static ZVPIncludedServicesAsset() => Host.OnReset(static () => _instance = new(Load));

    /// <summary>
    /// A service that the JSON leaves out stays false and so counts as not contained.
    /// </summary>
    public bool adjust;
    public bool analytics;
    public bool banners;
    public bool interstitials;
    public bool rvs;
    public bool crashTool;
    public bool privacySettings;
    public bool rateUs;
    public bool openAds;
    public bool rvInter;
    public bool promotion;
    public bool facebook;

    /// <summary>None when nobody has written it down.</summary>
    public static ZVPIncludedServicesAsset? Instance => _instance.Value;

    private static ZVPIncludedServicesAsset? Load()
    {
        // The second name is tried only when the first resource doesn't exist, not when its text
        // is broken.
        var file = Resources.TryLoad<TextResource>("zvpIncludedServices") ?? Resources.TryLoad<TextResource>("zvpIncludedServices_gp");
        try
        {
            return file is null ? null : JsonMapper.FromJson<ZVPIncludedServicesAsset>(file.Text);
        }
        catch (JsonException e)
        {
            Log.Error($"The list of included services can't be read: {e.Message}");
            return null;
        }
    }
}
