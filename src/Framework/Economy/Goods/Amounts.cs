namespace Zelvora.Economy;

/// <summary>Sums that stop at the limits of a number, so that a balance never wraps round.</summary>
internal static class Amounts
{
    public static int Add(long a, long b) => (int)Math.Clamp(a + b, int.MinValue, int.MaxValue);
}
