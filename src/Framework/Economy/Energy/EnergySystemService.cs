using System.Globalization;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// What play uses up and time brings back, also while the game is closed. Nothing runs here: what is due comes back when somebody asks
/// for <see cref="TimeLeftUntilNextCharge"/>.
/// </summary>
public sealed class EnergySystemService
{
    public const string Tag = $"<color=green>{nameof(EnergySystemService)}</color>";
    private const string FirstTimerKey = "firstTimer";
    private const int DefaultCooldown = 300;

    /// <summary>After such an absence it was rather the clock that moved.</summary>
    private static readonly TimeSpan ClockShift = TimeSpan.FromDays(365);

    [Inject] public CurrencyStateModel currencyStateModel = null!;
    [Inject] public EnergyStateModel energyStateModel = null!;
    [Inject] public GeneralParameterConfigModel generalParameterConfigModel = null!;
    [Inject] public EnergyChargeCompleteSignal energyChargeCompleteSignal = null!;
    [Inject] public EnergyConsumedCompleteSignal energyConsumedCompleteSignal = null!;
    [Inject] public ServerTime serverTime = null!;

    /// <summary>From seconds to a text like 2:05.</summary>
    public Func<int, string> DefaultTimeUntilNextChargeStringfier { get; set; } =
        static seconds => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:0}:{seconds % 60:00}");

    public int MaxEnergy => generalParameterConfigModel.GetInt("EnergySystemMaxCharge", 0);

    /// <summary>Seconds for each unit.</summary>
    public int MaxCooldownTimer =>
        int.TryParse(generalParameterConfigModel.GetString("EnergySystemRechargeTime", ""), CultureInfo.InvariantCulture, out var seconds) && seconds > 0
            ? seconds : DefaultCooldown;

    /// <summary>Full for a player who never had any.</summary>
    public int EnergyAmount
    {
        get
        {
            if (currencyStateModel.GetIndex(nameof(CurrenciesType.energy)) < 0)
            {
                currencyStateModel.IncreaseCurrency(CurrenciesType.energy, MaxEnergy);
                energyChargeCompleteSignal.Dispatch();
            }
            return currencyStateModel.GetCurrencyAmount(CurrenciesType.energy);
        }
    }

    public bool IsEnergyEmpty => EnergyAmount == 0;

    public bool IsEnergyFull => EnergyAmount == MaxEnergy;

    public bool IsEnergyPartial => !IsEnergyFull && !IsEnergyEmpty;

    private DateTime LastCharge => ServerTime.ToLocal(StoredTime.Read(energyStateModel.LastChargeTime).ToLocalTime());

    [PostConstruct]
    public void Init() => AdjustForShiftInServerTime();

    /// <summary>After a jump of the clock only the time until the game last went to the background counts.</summary>
    public void AdjustForShiftInServerTime()
    {
        if (CalcTimeSinceLastCharge() <= ClockShift) return;
        Tell("AdjustForShiftInServerTime - shift in time since last charge");
        var (last, persisted) = (LastCharge, ServerTime.GetPersistedServerTime());
        var difference = persisted - last;
        if (difference <= TimeSpan.Zero) return;
        Tell("Restting last charge time due to shift in server time");
        var now = serverTime.GetLocalTime();
        if (now - DateTime.MinValue < difference)
        {
            Log.Error($"{Tag}: ERROR - Could not adjust last charge for shift in server time. {now:s} is too early");
            return;
        }
        energyStateModel.LastChargeTime = ServerTime.ToServerString(now - difference);
        Tell($"Adjusted for shift in server time - lastCharge:{last:s}, serverTimeWhenLastWentToBackground:{persisted:s} difference:{difference} " +
            $"setting last charge time to: {energyStateModel.LastChargeTime}");
    }

    /// <summary>Takes the whole amount or nothing.</summary>
    public void ConsumeEnergy(int energyToConsume)
    {
        if (EnergyAmount < energyToConsume || !currencyStateModel.DecreaseCurrency(CurrenciesType.energy, energyToConsume)) return;
        Tell($"Consuming energy by {energyToConsume}");
        energyConsumedCompleteSignal.Dispatch();
    }

    /// <summary>The next unit takes a full period from now on. The very first charge on a device gives nothing else.</summary>
    /// <param name="energyToCharge">So many units.</param>
    /// <param name="allowOvercharge">Goes beyond the maximum, if there is room for any.</param>
    public void ChargeEnergy(int energyToCharge, bool allowOvercharge)
    {
        var amount = EnergyAmount;
        if (amount == MaxEnergy)
        {
            Tell("Energy full - skipping charge");
            return;
        }
        energyStateModel.LastChargeTime = serverTime.GetAsServerString();
        if (FirstTimeRun())
        {
            Tell("First time run - skipping charge");
            return;
        }
        var charged = Math.Max(allowOvercharge ? energyToCharge : Math.Min(energyToCharge, MaxEnergy - amount), 0);
        Tell($"Charging energy by {charged}");
        currencyStateModel.IncreaseCurrency(CurrenciesType.energy, charged);
        energyChargeCompleteSignal.Dispatch();
    }

    /// <summary>Gives what is due and tells how long the next unit takes.</summary>
    /// <param name="formatter">From seconds to text; without one, <see cref="DefaultTimeUntilNextChargeStringfier"/>.</param>
    public string TimeLeftUntilNextCharge(Func<int, string>? formatter)
    {
        AdjustForShiftInServerTime();
        var (cooldown, passed) = (MaxCooldownTimer, CalcTimeSinceLastCharge());
        if (passed < TimeSpan.Zero)
        {
            Tell($"TimeLeftUntilNextCharge - possible time manipulation, time since last charge : {passed.Seconds}");
            energyStateModel.LastChargeTime = serverTime.GetAsServerString();
            passed = CalcTimeSinceLastCharge();
        }
        if (passed.TotalSeconds > cooldown && !IsEnergyFull)
        {
            ChargeEnergy((int)Math.Min((long)passed.TotalSeconds / cooldown, int.MaxValue), allowOvercharge: false);
            passed = CalcTimeSinceLastCharge();
        }
        var left = cooldown - (long)passed.TotalSeconds;
        if (left < 0)
        {
            Log.Error($"{Tag}: TimeLeftUntilNextCharge ERROR : {passed.Seconds}");
            left = DefaultCooldown;
        }
        return (formatter ?? DefaultTimeUntilNextChargeStringfier)((int)left);
    }

    public TimeSpan CalcTimeSinceLastCharge() => serverTime.GetLocalTime().ToUniversalTime() - LastCharge.ToUniversalTime();

    /// <summary>True once on each device.</summary>
    public bool FirstTimeRun()
    {
        if (ZVPreferences.HasKey(FirstTimerKey)) return false;
        ZVPreferences.SetValue(FirstTimerKey, true);
        ZVPreferences.Save();
        return true;
    }

    private static void Tell(string message) => Log.Info($"{Tag}: {message}");
}
