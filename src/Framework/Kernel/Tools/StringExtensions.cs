using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace Zelvora.Kernel;

public static class StringExtensions
{
    /// <summary>Writes "?" for what isn't ASCII.</summary>
    public static readonly Encoding DefaultEncoding = Encoding.ASCII;

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? s) => string.IsNullOrEmpty(s);

    /// <param name="s">The text.</param>
    /// <param name="encoding">None for <see cref="DefaultEncoding"/>.</param>
    public static byte[] ToByteArray(this string s, Encoding? encoding = null) => (encoding ?? DefaultEncoding).GetBytes(s);

    /// <summary>For logs: says so when it leaves out the rest.</summary>
    public static string SSubstring(this string str, int maxSize) => str.Length > maxSize ? $"{str.AsSpan(0, maxSize)}... TRUNCATED" : str;

    /// <summary>Counts in few characters, with the device's decimal sign: 999, 1.000K, 12.3K, 1.000M, 2.000G.</summary>
    public static string KiloFormat(this int num)
    {
        var (unit, format, sign) = num switch
        {
            >= 1_000_000_000 => (1_000_000_000, "0.000", "G"),
            >= 10_000_000 => (1_000_000, "0.0", "M"),
            >= 1_000_000 => (1_000_000, "0.000", "M"),
            >= 10_000 => (1_000, "0.0", "K"),
            >= 1_000 => (1_000, "0.000", "K"),
            _ => (1, "0", ""),
        };
        return unit == 1 ? num.ToString(CultureInfo.CurrentCulture) : ((float)num / unit).ToString(format, CultureInfo.CurrentCulture) + sign;
    }

    /// <inheritdoc cref="KiloFormat(int)"/>
    public static string KiloFormat(this float num) => KiloFormat((int)MathF.Floor(num));

    /// <summary>Each Word Begins Like This, by the rules of the device's language.</summary>
    public static string ToTitle(this string value) => CultureInfo.CurrentCulture.TextInfo.ToTitleCase(value.ToLower(CultureInfo.CurrentCulture));
}
