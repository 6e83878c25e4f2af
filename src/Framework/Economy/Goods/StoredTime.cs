using System.Globalization;

namespace Zelvora.Economy;

/// <summary>Times in records. They stand there as the server writes them; earlier versions wrote them in the language of the device.</summary>
internal static class StoredTime
{
    /// <returns>In universal time; the earliest there is for a text that nobody can read any more.</returns>
    public static DateTime Read(string text) =>
        DateTime.TryParse(text, text.EndsWith('Z') ? CultureInfo.InvariantCulture : CultureInfo.CurrentCulture,
            DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal, out var time) ? time : default;
}
