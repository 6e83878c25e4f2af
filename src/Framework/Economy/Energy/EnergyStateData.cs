using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>When energy last came back; the amount itself is a currency.</summary>
public sealed class EnergyStateData : IStateData
{
    public string lastChargeTime = "";

    public string GetStateName() => "energyState";
}
