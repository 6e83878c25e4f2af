/*
 * Adds running totals to the bounded amount by overriding the hooks that Increase and Decrease
 * call after a change. Setting Value directly passes these hooks by and leaves the totals as they
 * are.
 */
namespace Lumora.Content;

/// <summary>Money: an amount that counts everything that came in and went out.</summary>
public sealed class LumoCurrencyData : LumoNumericalData
{
    public LumoCurrencyData() { }

    public LumoCurrencyData(int amount) : base(amount) { }

    public long TotalSpending { get; set; }

    public long TotalIncome { get; set; }

    public override void Init(int amount, int min, int max)
    {
        // The base constructor with an amount gets here too; the starting amount doesn't count as
        // income.
        base.Init(amount, min, max);
        (TotalSpending, TotalIncome) = (0, 0);
    }

    protected override LumoNumericalData Create() => new LumoCurrencyData();

    protected override void CloneContent(LumoNumericalData source)
    {
        base.CloneContent(source);
        if (source is LumoCurrencyData currency) (TotalSpending, TotalIncome) = (currency.TotalSpending, currency.TotalIncome);
    }

    /// <summary>
    /// Gets what was really added: 30 onto 90 with an upper bound of 100 counts as 10.
    /// </summary>
    protected override void OnIncreased(int amount) => TotalIncome += amount;

    protected override void OnDecreased(int amount) => TotalSpending += amount;
}
