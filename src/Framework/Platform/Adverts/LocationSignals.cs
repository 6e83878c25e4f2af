using Engine;

namespace Zelvora.Platform;

/// <summary>The device has something to show at that moment of the game.</summary>
public sealed class LocationLoadedSignal : Signal<LocationResult>;

public sealed class LocationShownSignal : Signal<LocationResult>;

/// <summary>What was shown over the game has closed.</summary>
public sealed class LocationClosedSignal : Signal<LocationResult>;

/// <summary>An advert may cover the screen now. None stands for the change between two scenes.</summary>
public sealed class RequestInterstitialSignal : Signal<ApplicationLocation?>;

public sealed class InterstitialShownSignal : Signal<LocationResult>;

/// <summary>The answer to <see cref="RequestInterstitialSignal"/>: play goes on.</summary>
public sealed class InterstitialDoneSignal : Signal<LocationResult>;

/// <summary>The player wants to see the publisher's other games.</summary>
public sealed class RequestAppShelfSignal : Signal;
