using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The device that the game runs on: a simulated one until its host brings another.</summary>
public static class DeviceBridge
{
    static DeviceBridge() => Host.OnReset(static () => Current = new SimulatedDevice());

    /// <summary>None where there is nothing to offer; then every service answers that it is not there.</summary>
    public static IDeviceBridge? Current { get; set; } = new SimulatedDevice();
}
