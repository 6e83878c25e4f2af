using System.Globalization;

namespace Game.Jobs;

/// <summary>Numbers as the names of content write them: 7 is "07" or "007".</summary>
internal static class Digits
{
    public static string Padded(this int number, int digits) => number.ToString(CultureInfo.InvariantCulture).PadLeft(digits, '0');
}
