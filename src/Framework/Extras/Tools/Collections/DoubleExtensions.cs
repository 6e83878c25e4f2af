namespace Zelvora.Kernel;

public static class DoubleExtensions
{
    /// <summary>Of all values, not of a sample; 0 without any.</summary>
    public static double StandardDeviation(this IList<double> values)
    {
        if (values.Count == 0) return 0;
        var mean = values.Average();
        return Math.Sqrt(values.Average(value => (value - mean) * (value - mean)));
    }
}
