using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The device that the game runs on.</summary>
public static class DeviceBridge
{
    static DeviceBridge() => Host.OnReset(static () => Current = null);

    /// <summary>None where the device has nothing to offer; then every service answers that it is not there.</summary>
    public static IDeviceBridge? Current { get; set; }
}
