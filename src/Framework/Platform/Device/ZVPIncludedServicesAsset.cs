namespace Zelvora.ZVPlugins;

/// <summary>Which of the publisher's services this build contains; the resource "zvpIncludedServices".</summary>
public sealed class ZVPIncludedServicesAsset
{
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
}
