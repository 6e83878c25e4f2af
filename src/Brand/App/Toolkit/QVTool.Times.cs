using System.Globalization;

namespace Lumora.App;

/// <summary>Moments as whole seconds since 1970, in universal time, so that summer time changes nothing.</summary>
public static partial class QVTool
{
    public static long GetTime() => ConvertDateTime(DateTime.UtcNow);

    /// <param name="time">By the device's clock, unless it says otherwise.</param>
    public static long ConvertDateTime(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>Now, to be stored; <see cref="StringConverToDateTime"/> reads it.</summary>
    public static string RecordCurTime() => GetTime().ToString(CultureInfo.InvariantCulture);

    /// <summary>By the device's clock. An empty text stands for never: the first day of 1970.</summary>
    /// <exception cref="FormatException">The text is no whole number.</exception>
    /// <exception cref="OverflowException">No clock reaches so far.</exception>
    public static DateTime StringConverToDateTime(string? text)
    {
        if (string.IsNullOrEmpty(text)) return new DateTime(1970, 1, 1);
        var seconds = long.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        return DateTime.UnixEpoch.AddTicks(checked(seconds * TimeSpan.TicksPerSecond)).ToLocalTime();
    }

    public static string DateToStirng(DateTime time) =>
        FormattableString.Invariant($"{time.Year}年{time.Month}月{time.Day}日{time.Hour}时{time.Minute}分{time.Second}秒");
}
