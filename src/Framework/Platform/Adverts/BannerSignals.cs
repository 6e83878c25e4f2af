using Engine;

namespace Zelvora.Platform;

public sealed class BannerAdsShownSignal : Signal;

public sealed class BannerAdsHiddenSignal : Signal;

/// <summary>A banner is about to open a view over the whole screen.</summary>
public sealed class BannerAdsWillDisplaySignal : Signal;

/// <summary>That view has closed.</summary>
public sealed class BannerAdsClosedSignal : Signal;

/// <summary>Banners may show again.</summary>
public sealed class RequestBannersSignal : Signal;
