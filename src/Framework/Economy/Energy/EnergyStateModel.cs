/*
 * Exposes the stored charge time; writes go through Set, reads come straight from _data.
 */
using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed class EnergyStateModel : StateModel<EnergyStateData>
{
    public string LastChargeTime { get => _data.lastChargeTime; set => Set(out _data.lastChargeTime, value); }
}
