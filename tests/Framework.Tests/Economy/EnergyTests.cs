/*
 * Checks how energy refills with time, how it is spent and charged, and how stored dates are read.
 * The server clock is set by hand, and the limit of 5 and the 300 seconds for one charge come from
 * the parameters in GiftTables.
 */
using System.Globalization;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class EnergyTests : EconomyTests
{
    private static readonly DateTime Noon = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Local);

    private EnergySystemService Energy => Game.Get<EnergySystemService>();

    /// <summary>
    /// After 700 seconds two charges have come, so 2 becomes 4, and the countdown starts afresh at
    /// 5:00. After 175 seconds 125 are left, which is 2:05. A last charge in the future brings
    /// nothing, and 14 is above the limit but is not cut down to 5.
    /// </summary>
    [Theory]
    [InlineData(2, 700, 4, "5:00")]
    [InlineData(2, 1000, 5, "5:00")]
    [InlineData(2, 175, 2, "2:05")]
    [InlineData(2, -50, 2, "5:00")]
    [InlineData(5, 1000, 5, "5:00")]
    [InlineData(14, 1000, 14, "5:00")]
    public void Time_brings_energy_back(int amount, int secondsSinceCharge, int expected, string left)
    {
        Energy.FirstTimeRun();
        Game.Earn("energy", amount);
        Game.Get<EnergyStateModel>().LastChargeTime = ServerTime.ToServerString(Noon);
        SetTime(Noon.AddSeconds(secondsSinceCharge));
        Assert.Equal((left, expected), (Energy.TimeLeftUntilNextCharge(null), Energy.EnergyAmount));
    }

    /// <summary>
    /// The amount runs 5, 2, 2, 5, 4, 14: the second 3 cannot be paid from 2, the charge without
    /// overcharge stops at 5, and the last one adds its full 10.
    /// </summary>
    [Fact]
    public void A_new_player_has_all_of_it_and_the_first_charge_only_starts_the_clock()
    {
        var charged = 0;
        Game.Get<EnergyChargeCompleteSignal>().AddListener(() => charged++);
        SetTime(Noon);
        Assert.Equal((5, true, 1), (Energy.EnergyAmount, Energy.IsEnergyFull, charged));
        Energy.ConsumeEnergy(3);
        Energy.ConsumeEnergy(3);
        Assert.Equal(("5:00", 2), (Energy.TimeLeftUntilNextCharge(null), Energy.EnergyAmount));
        Energy.ChargeEnergy(10, allowOvercharge: false);
        Energy.ConsumeEnergy(1);
        Energy.ChargeEnergy(10, allowOvercharge: true);
        Assert.Equal((14, true, 3), (Energy.EnergyAmount, Energy.IsEnergyPartial, charged));
    }

    [Fact]
    public void Dates_of_earlier_versions_are_read_and_no_others_do_harm()
    {
        SetTime(Noon);
        var culture = CultureInfo.CurrentCulture;
        try
        {
            // The date is read under a culture that writes it with dots. An unreadable one counts
            // as very long ago, so the wait is over and the countdown is full.
            CultureInfo.CurrentCulture = new("de-DE");
            Game.Get<EnergyStateModel>().LastChargeTime = "01.05.2026 11:00:00";
            Assert.Equal(TimeSpan.FromHours(1), Energy.CalcTimeSinceLastCharge());
            Game.Get<EnergyStateModel>().LastChargeTime = "some day";
            Assert.True(Energy.CalcTimeSinceLastCharge() > TimeSpan.FromDays(365));
            Assert.Equal("5:00", Energy.TimeLeftUntilNextCharge(null));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    private void SetTime(DateTime local) => Game.Get<ServerTime>().Set(ServerTime.ToServerString(local));
}
