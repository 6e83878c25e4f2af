using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>When energy last came back; the amount itself is a currency.</summary>
public sealed class EnergyStateData : IStateData
{
    /// <summary>As the server writes times; earlier versions wrote it as the device does.</summary>
    public string lastChargeTime = "0001-01-01T00:00:00Z";

    public string GetStateName() => "energyState";

    public string ToLogString() => $"lastChargeTime:{lastChargeTime}";
}
