using Engine;

namespace Zelvora.Economy;

/// <summary>What play uses up and time brings back.</summary>
public sealed class EnergySystemService
{
    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public EnergyStateModel energyStateModel = null!;

    public int MaxEnergy => 0;

    /// <summary>Seconds for each unit.</summary>
    public int MaxCooldownTimer => 300;

    public int EnergyAmount => 0;

    public bool IsEnergyEmpty => false;

    public bool IsEnergyFull => false;

    public bool IsEnergyPartial => false;

    public void AdjustForShiftInServerTime() { }

    public void ConsumeEnergy(int energyToConsume) { }

    public void ChargeEnergy(int energyToCharge, bool allowOvercharge) { }

    public string TimeLeftUntilNextCharge(Func<int, string>? formatter) => "";

    public TimeSpan CalcTimeSinceLastCharge() => TimeSpan.Zero;

    public bool FirstTimeRun() => false;
}
