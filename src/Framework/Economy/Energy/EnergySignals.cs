using Engine;

namespace Zelvora.Economy;

/// <summary>Energy was added.</summary>
public sealed class EnergyChargeCompleteSignal : Signal;

/// <summary>Energy was taken.</summary>
public sealed class EnergyConsumedCompleteSignal : Signal;
