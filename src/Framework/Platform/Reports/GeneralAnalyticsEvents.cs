/*
 * Turns each shared event into a fixed lower-case name through one switch; a value without a case
 * gives an empty string, not an exception.
 */
namespace Zelvora.Platform;

/// <summary>Events that every game reports alike.</summary>
public enum GeneralAnalyticsEvents
{
    IapShopImpression = 0,
    IapShop = 1,
    AdShow = 2,
}

public static class GeneralAnalyticsEventsExtensions
{
    public static string ToName(this GeneralAnalyticsEvents value) => value switch
    {
        GeneralAnalyticsEvents.IapShopImpression => "iap_shop_impression",
        GeneralAnalyticsEvents.IapShop => "iap_shop",
        GeneralAnalyticsEvents.AdShow => "ad_show",
        _ => "",
    };
}
